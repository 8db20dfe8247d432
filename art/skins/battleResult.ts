/*
 * Builds the pictures of the result screen, chiefly the two large titles for victory and defeat.
 * The battle book reuses several of these recipes, so changes reach that screen as well.
 */
import type { ToneName } from '../colour';
import { likeness } from '../likeness';
import { actionIcon, bar, barBack, icon, plate, type Recipe, ribbon, type SkinBook } from '../recipes';
import { nested, sticker } from '../svg';

/** A ribbon with a large picture behind it, and a small one at each side of that. */
export const title =
  (text: string, tone: ToneName, middle: string, beside: string): Recipe =>
  (room) => {
    const pictures =
      likeness(beside, 110, 66, 76) + likeness(beside, 374, 66, 76) + likeness(middle, 205, 6, 150);
    // The ribbon is drawn at 330 by 64 and then enlarged about 1.6 times to 536 by 104. It
    // overrides the size in `room` but passes on the rest. Painted after the pictures, it covers
    // the lowest 40 of the middle one.
    const band = ribbon(text, tone)({ ...room, width: 330, height: 64 });
    return {
      width: 560,
      height: 220,
      body: sticker(pictures, 560, 220, 3) + nested(band, 12, 116, 536, 104),
    };
  };

export default {
  won: title('战斗胜利', 'yellow', 'trophy', 'glowing-star'),
  lost: title('战斗失败', 'blue', 'cloud-with-rain', 'wilted-flower'),
  tree: actionIcon('deciduous-tree', '神树', 'green'),
  team: actionIcon('crossed-swords', '队伍', 'blue'),
  foster: actionIcon('potted-plant', '培养', 'pink'),
  clover: icon('four-leaf-clover'),
  versus: plate('crossed-swords', 'yellow'),
  track: barBack(),
  myBar: bar('blue'),
  enemyBar: bar('pink'),
} satisfies SkinBook;
