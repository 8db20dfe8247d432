import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { handleTap, setActionKey } from './busy';

/** Names of the fields of a cell that contain its child nodes. */
type ChildName<Cell> = {
  [Name in Exclude<keyof Cell, keyof Sprite>]: Cell[Name] extends Sprite ? Name : never;
}[Exclude<keyof Cell, keyof Sprite>];

type RowAction<Cell, Item> = (item: Item, cell: Cell, index: number) => unknown;

export interface ListBinding<Cell, Item> {
  /** Fills a cell with an item. The type of this `item` parameter also becomes the item type of the list. */
  render: (cell: Cell, item: Item, index: number) => void;
  /**
   * Actions for taps on the parts of a cell, by field name. Further nodes with the same `name` run the same action. If
   * an action returns a promise, the part is busy until the promise settles.
   */
  taps?: { [Name in ChildName<Cell>]?: RowAction<Cell, Item> };
  /** Action for a tap anywhere else on a cell. */
  onTap?: RowAction<Cell, Item>;
  /**
   * Returns a key that identifies an item. Taps and busy buttons then belong to the same item, even after rows have
   * moved or a reply has replaced the item's data. Not needed for items that are ids or names. For other items, the
   * default key is the index.
   */
  keyOf?: (item: Item) => number | string;
  /**
   * Protects the rows from accidental taps, as `onDeliberateClick` does for buttons. For rows that spend or give away
   * something without a confirmation.
   */
  isDeliberate?: boolean;
}

/**
 * Sets how a list shows its items, and what taps on them do. Returns the same list, typed with its items. Screens
 * call this as `this.bindList`.
 */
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
      // Makes the part a tap target of its own. Otherwise a quick tap on it after a tap on the row would count as a
      // double tap.
      part.mouseEnabled ??= true;
      setActionKey(part, `${name} ${key}`, list);
    }
    if (onTap) setActionKey(cell, key, list);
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
    if (act) handleTap(part, () => act.call(caller, list.array[index], cell, index));
  };
  return list;
}

/** Returns the nodes under the pointer that can take taps, the topmost first. */
function nodesAt(node: Sprite, event: SpriteEvent): Sprite[] {
  if (!node.visible || node.mouseEnabled === false) return [];
  const inside = node.children.toReversed().flatMap((child) => nodesAt(child, event));
  const { x, y } = node.globalToLocal(event.stageX, event.stageY);
  return inside.length > 0 || node.hitsSelf(x, y) ? [...inside, node] : [];
}
