import { Button } from '#engine/Button';
import { Clip } from '#engine/Clip';
import type { Sprite } from '#engine/Sprite';
import { onClick } from './onClick';

export interface TabOptions<Tab> {
  /** Gives a tab its look. Left out, a chosen clip shows its second picture and a chosen button is selected. */
  look?: (tab: Tab, chosen: boolean, index: number) => void;
  /** Asked at a tap; one that refuses tells the player why. */
  allow?: (index: number) => boolean;
}

/** A row of tabs of which one is chosen. A tap on the chosen one does nothing. */
export class Tabs<Tab extends Sprite = Sprite> {
  private chosen = -1;

  constructor(
    private readonly nodes: readonly Tab[],
    private readonly show: (index: number) => unknown,
    private readonly options: TabOptions<Tab> = {},
  ) {
    for (const [index, node] of nodes.entries()) onClick(node, this, () => this.onTap(index));
  }

  /** -1 until one is chosen. */
  get index(): number {
    return this.chosen;
  }

  /** Chooses a tab and shows its page, also where it was chosen already. */
  select(index: number): void {
    this.chosen = index;
    const { look = usualLook } = this.options;
    for (const [each, node] of this.nodes.entries()) look(node, each === index, each);
    this.show(index);
  }

  private onTap(index: number): void {
    if (index !== this.chosen && (this.options.allow?.(index) ?? true)) this.select(index);
  }
}

function usualLook(tab: Sprite, chosen: boolean): void {
  if (tab instanceof Clip) tab.index = chosen ? 1 : 0;
  else if (tab instanceof Button) tab.selected = chosen;
}
