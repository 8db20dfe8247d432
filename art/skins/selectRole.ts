import { TONES } from '../colour';
import { type Recipe, round, type SkinBook } from '../recipes';
import { nested, rounded } from '../svg';

/** A green rim round the whole card, with a tick on its picture. */
const chosen: Recipe = (room) => {
  const { width = 252, height = 482 } = room;
  const rim = { x: 6, y: 6, width: width - 12, height: height - 12, radius: 30 };
  const tick = round('yes', 'green')({ ...room, width: 76, height: 76 });
  const { line, light } = TONES.green;
  const body = rounded(rim, 'none', line, 11) + rounded(rim, 'none', light, 6);
  return { width, height, body: body + nested(tick, width / 2 - 38, 262) };
};

export default { chosen } satisfies SkinBook;
