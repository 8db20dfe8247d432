import { Button } from '#engine/Button';
import { Clip } from '#engine/Clip';
import type { Sprite } from '#engine/Sprite';
import { onClick } from './onClick';

export interface TabOptions<Tab> {
  /** Shows a tab as selected or not. By default, a clip shows its second picture, and a button is set to `selected`. */
  look?: (tab: Tab, chosen: boolean, index: number) => void;
  /** Decides whether a tap may select a tab. If it returns false, it also has to tell the player why. */
  allow?: (index: number) => boolean;
}

/** A row of tabs, of which one is selected. A tap on the selected tab does nothing. */
export class Tabs<Tab extends Sprite = Sprite> {
  private chosen = -1;

  constructor(
    private readonly nodes: readonly Tab[],
    private readonly show: (index: number) => unknown,
    private readonly options: TabOptions<Tab> = {},
  ) {
    for (const [index, node] of nodes.entries()) onClick(node, this, () => this.onTap(index));
  }

  /** Index of the selected tab, or -1 if none has been selected yet. */
  get index(): number {
    return this.chosen;
  }

  /** Selects a tab and shows its page, even if the tab was already selected. */
  select(index: number): void {
    this.chosen = index;
    const { look = defaultLook } = this.options;
    for (const [each, node] of this.nodes.entries()) look(node, each === index, each);
    this.show(index);
  }

  private onTap(index: number): void {
    if (index !== this.chosen && (this.options.allow?.(index) ?? true)) this.select(index);
  }
}

function defaultLook(tab: Sprite, chosen: boolean): void {
  if (tab instanceof Clip) tab.index = chosen ? 1 : 0;
  else if (tab instanceof Button) tab.selected = chosen;
}
