import { Box } from './Box';
import type { Sprite } from './Sprite';

/** A container that lines up its children in their order. Hidden ones leave no gap. */
export abstract class LayoutBox extends Box {
  private gap = 0;
  private across = '';

  /** Pixels between two children. */
  get space(): number {
    return this.gap;
  }
  set space(value: number) {
    this.gap = value;
    this.resized();
  }

  /** Where the children lie across the line; left empty, each keeps its own place. */
  get align(): string {
    return this.across;
  }
  set align(value: string) {
    this.across = value;
    this.resized();
  }

  protected override resized(): void {
    this.lineUp(this.children.filter((child) => child.visible && child.layoutEnabled));
    super.resized();
  }

  protected override childResized(): void {
    this.resized();
  }

  protected abstract lineUp(children: readonly Sprite[]): void;
}
