/*
 * Draws a role as a figure, a card or its lettered name, which becomes 精灵 when `characterId` has
 * no name for it.
 */
import { card, figure, words } from '../compositions';
import type { PathRule } from '../draw';
import { role } from '../people/cast';
import { nameOf } from '../tables';

export default [
  [/^res\/itemUI\/role\/(\d+)\.png$/, (id) => figure(role(+id))],
  [/^res\/itemUI\/roleRect\/(\d+)\.png$/, (id) => card(+id, 200, 280)],
  [/^res\/itemUI\/roleName\/(\d+)\.png$/, (id) => words(nameOf('characterId', +id) || '精灵', 'pink', 40)],
] satisfies PathRule[];
