import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { serve, tap } from './busy';

/** The fields of a cell that hold its parts. */
type PartName<Cell> = {
  [Name in Exclude<keyof Cell, keyof Sprite>]: Cell[Name] extends Sprite ? Name : never;
}[Exclude<keyof Cell, keyof Sprite>];

type RowAction<Cell, Item> = (item: Item, cell: Cell, index: number) => unknown;

export interface ListBinding<Cell, Item> {
  /** Fills a cell. Its second parameter says what the list's items are. */
  render: (cell: Cell, item: Item, index: number) => void;
  /**
   * What a tap on each part of a cell does; further parts that have the field's name as their `name` do the same.
   * The part is busy for as long as the promise that is returned.
   */
  taps?: { [Name in PartName<Cell>]?: RowAction<Cell, Item> };
  /** What a tap anywhere else on a cell does. */
  onTap?: RowAction<Cell, Item>;
  /**
   * Tells a row from the others, for rows that leave or move while an answer is late or a finger is on its way. Ids and
   * names do so themselves; other rows go by their place.
   */
  keyOf?: (item: Item) => number | string;
  /** For rows that spend or give away without a question, as with `onDeliberateClick`. */
  isDeliberate?: boolean;
}

/** Gives the same list back, now with the type of its items. Screens have this as `this.bindList`. */
export function bindList<Cell extends Sprite, Item>(
  list: List<Cell>,
  { render, taps = {}, onTap, keyOf, isDeliberate = false }: ListBinding<Cell, Item>,
  caller?: unknown,
): List<Cell, Item> {
  const actions = Object.entries(taps) as [keyof Cell & string, RowAction<Cell, Item>][];
  list.keyOf = keyOf;
  list.isDeliberate = isDeliberate;
  list.renderHandler = (cell, index) => {
    const item = list.array[index];
    render.call(caller, cell, item, index);
    const key = keyOf?.(item) ?? (typeof item === 'object' ? index : item);
    for (const [name] of actions) {
      const part = cell[name] as Sprite;
      // Whoever taps the row and then this part of it has tapped two things.
      part.mouseEnabled ??= true;
      serve(part, `${name} ${key}`, list);
    }
    if (onTap) serve(cell, key, list);
  };
  list.mouseHandler = (event, index) => {
    const cell = list.getCell(index);
    if (event.type !== Events.CLICK || !cell) return;
    const actionOf = (node: Sprite) =>
      actions.find(([name]) => cell[name] === node || node.name === name)?.[1];
    const hit = nodesAt(cell, event);
    const part = hit.find(actionOf) ?? cell;
    if (hit.some((node) => node.disabled && part.isWithin(node))) return;
    const act = actionOf(part) ?? onTap;
    if (act) tap(part, () => act.call(caller, list.array[index], cell, index));
  };
  return list;
}

/** All that is to be seen of a node under the pointer, the topmost first. */
function nodesAt(node: Sprite, event: SpriteEvent): Sprite[] {
  if (!node.visible || node.mouseEnabled === false) return [];
  const inside = node.children.toReversed().flatMap((child) => nodesAt(child, event));
  const { x, y } = node.globalToLocal(event.stageX, event.stageY);
  return inside.length > 0 || node.hitsSelf(x, y) ? [...inside, node] : [];
}
