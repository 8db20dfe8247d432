/*
 * Supplies the small pictures of the chat. Its two bands have fixed sizes and ignore the one
 * requested; their corner radius is half the inner height, so the band 45 high has ends of radius
 * 21.
 */
import { INK, TONES } from '../colour';
import { icon, like, panel, type Recipe, type SkinBook } from '../recipes';

/** A band with round ends, for white words. */
const band =
  (width: number, height: number, fill: string, line: string): Recipe =>
  () => ({
    width,
    height,
    body: `<rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="${(height - 3) / 2}" fill="${fill}" stroke="${line}" stroke-width="2.5"/>`,
  });

export default {
  face: icon('smiling-face-with-smiling-eyes'),
  delete: like('commonBtn/btn_close.png'),
  vip: icon('crown'),
  unread: panel('rose'),
  page: icon('cherry-blossom'),
  rotateBg: band(612, 45, INK, TONES.yellow.base),
  timeBg: band(48, 24, '#BFA184', '#BFA184'),
} satisfies SkinBook;
