/*
 * Names the pictures for choosing a line-up, with a selection rim and page dots of its own. The
 * rim is painted twice, wide and dark and then narrow and light.
 */
import { TONES } from '../colour';
import { pad, praySlot } from '../interface/lineup';
import {
  actionIcon,
  caption,
  divider,
  icon,
  panel,
  type Recipe,
  round,
  type SkinBook,
  strip,
} from '../recipes';
import { disc, nested, rounded } from '../svg';

/** A green rim round a prayer's card, with a tick in its corner. */
const chosen: Recipe = (room) => {
  // Follows the size asked for; the defaults apply when none is given.
  const { width = 364, height = 156 } = room;
  const rim = { x: 5, y: 5, width: width - 10, height: height - 12, radius: 18 };
  // Its own size must come after the spread, or the tick would take on the card's. At the default
  // width it spans 294 to 346.
  const tick = round('yes', 'green')({ ...room, width: 52, height: 52 });
  const { line, light } = TONES.green;
  const body = rounded(rim, 'none', line, 8) + rounded(rim, 'none', light, 4);
  return { width, height, body: body + nested(tick, width - 70, 18) };
};

/**
 * The square of 40 leaves space around a dot 22 wide.
 */
const pageDot =
  (tone: 'pink' | 'grey'): Recipe =>
  () => ({ width: 40, height: 40, body: disc(20, 20, 11, TONES[tone].base, TONES[tone].line, 2) });

export default {
  pad,
  praySlot,
  chosen,
  slot: panel('inset'),
  add: round('plus', 'green'),
  lock: icon('locked'),
  page: strip(pageDot('pink'), pageDot('grey')),
  nothingLeft: strip(caption('没有可以选择的角色', 'ink', 32), caption('没有可以选择的神祈技能', 'ink', 32)),
  divider: divider(),
  toTree: actionIcon('deciduous-tree', '神树', 'green'),
  toEvents: actionIcon('crystal-ball', '祈愿', 'pink'),
} satisfies SkinBook;
