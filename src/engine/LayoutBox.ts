import { Box } from './Box';
import type { Sprite } from './Sprite';

/** A container that places its visible children next to each other, in their order. */
export abstract class LayoutBox extends Box {
  private gap = 0;
  private alignment = '';

  /** Pixels between two children. */
  get space(): number {
    return this.gap;
  }
  set space(value: number) {
    this.gap = value;
    this.resized();
  }

  /**
   * Vertical alignment of the children in an `HBox`, and horizontal alignment in a `VBox`. If it is empty, the children
   * keep their own positions in this direction.
   */
  get align(): string {
    return this.alignment;
  }
  set align(value: string) {
    this.alignment = value;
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
