/*
 * Assigns drawings to the paths of battle pictures, and to those of monsters and prayers, which
 * lie in the item folders. The latter would otherwise match the general item rules in `FALLBACKS`.
 */
import { battleBackground } from '../battle/backgrounds';
import { buffIcon, skillIcon } from '../battle/icons';
import { battleWord } from '../battle/words';
import { half } from '../compositions';
import type { PathRule } from '../draw';
import { iconOf, item, monsterEmblem } from '../emblems';
import { role } from '../people/cast';

/**
 * `skillIcon` serves two folders, with 84 for battle and 92 for prayers. The spread keeps the
 * emblem's drawing and replaces only its size.
 */
export default [
  [/^res\/itemUI\/monster\/(\d+)\.png$/, (id) => ({ ...monsterEmblem(+id), width: 360, height: 360 })],
  [/^res\/itemIcon\/monster\/(\d+)\.png$/, (id) => iconOf(monsterEmblem(+id))],
  [/^res\/battle\/skillIcon\/(\d+)\.png$/, (id) => skillIcon(+id, 84)],
  [/^res\/itemIcon\/pray\/(\d+)\.png$/, (id) => skillIcon(+id, 92)],
  [/^res\/battle\/buffIcon\/(\d+)\.png$/, (id) => buffIcon(+id)],
  [/^res\/battle\/bg\/(.+)\.\w+$/, (id) => battleBackground(+id)],
  [/^res\/battle\/battleWorld\/(.+)\.png$/, (number) => battleWord(+number)],
  [/^res\/battle\/sequence\/(\d+)\.png$/, (id) => iconOf(item(+id), 72)],
  [/^res\/battle\/corner\/(\d+)\.png$/, (id) => half(role(+id), 200)],
] satisfies PathRule[];
