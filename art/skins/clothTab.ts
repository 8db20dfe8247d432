/*
 * Builds the tabs, captions, icons and halos for browsing clothes. Two tables hold the names: a
 * group yields a caption and an emoji, a kind yields a caption and the picture of a real piece.
 * Both write clip_ names into the same book, so a name may occur in just one of the tables, or the
 * later entry replaces the earlier.
 */
import { qualityTone, TONES, type Tone } from '../colour';
import {
  button,
  caption,
  divider,
  icon,
  like,
  panel,
  type Recipe,
  type SkinBook,
  sign,
  size,
} from '../recipes';
import { disc, place, rounded, shape } from '../svg';

/** Groups of clothing with their emojis. `KINDS` has an example piece for each kind. */
const GROUPS = {
  fuzhuang: ['服装', 'dress'],
  mianzhuang: ['面妆', 'lipstick'],
  shiping: ['饰品', 'ring'],
  taozhuang: ['套装', 'kimono'],
  dapei: ['搭配', 'sparkling-heart'],
  youya: ['优雅', 'swan'],
  huali: ['华丽', 'crown'],
  keai: ['可爱', 'strawberry'],
};
/**
 * The number picks the picture: faxing becomes icon_faxing and shows res/cloth/icon/101104.png.
 */
const KINDS = {
  faxing: ['发型', 101104],
  shangyi: ['上衣', 101208],
  xiazhuang: ['下装', 101112],
  xiezi: ['鞋子', 101110],
  chibang: ['翅膀', 140035],
  meimao: ['眉毛', 4100304],
  yanjing: ['眼睛', 4100305],
  zuiba: ['嘴巴', 4100311],
  mianshi: ['面饰', 140011],
  shouchi: ['手持', 140002],
  toushi: ['头饰', 140005],
  ershi: ['耳饰', 140015],
  xianglian: ['项链', 140020],
  shoushi: ['手饰', 140027],
  yaodai: ['腰带', 140022],
  jiaoshi: ['脚饰', 140030],
} as const;

/**
 * Ignores the size asked for. The body is a finished string, so drawings made this way are built
 * when the module loads.
 */
const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

/**
 * Drawn round the origin, so that placing it sets its middle and scaling keeps it there.
 */
const SPARKLE = 'M0 -12 C1.5 -3 3 -1.5 12 0 C3 1.5 1.5 3 0 12 C-1.5 3 -3 1.5 -12 0 C-3 -1.5 -1.5 -3 0 -12 Z';

/**
 * Appending 66 gives `light` an opacity of 0.4, which works only if the tone is a hex colour of
 * six digits. The group's 0.7 lowers it further, to 0.28.
 */
function halo({ light, base }: Tone): Recipe {
  const sparkle = (x: number, y: number, scale: number) => place(shape(SPARKLE, base), { x, y, scale });
  // Dashes of 1 with round caps become dots about 5 long, one every 13.
  const lace = `<circle cx="120" cy="120" r="108" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="1 12" stroke-linecap="round"/>`;
  const glow = `<g opacity=".7">${disc(120, 120, 118, [`${light}66`, light])}</g>`;
  return drawn(240, 240, glow + lace + sparkle(16, 196, 1) + sparkle(226, 176, 0.7));
}

const { yellow, pink } = TONES;
/**
 * A petal sits 6 above the origin, so turning it in steps of 72 degrees spreads five round the
 * middle. It reaches 11 from there, which leaves 1 free in the box of 24.
 */
const petals = [0, 72, 144, 216, 288].map((rotate) =>
  place(disc(0, -6, 5, pink.light), { x: 12, y: 12, rotate }),
);

export default {
  mainTab: size(173, 69, button('cream')),
  mainTab_on: size(173, 69, button('yellow')),
  xiala_commontab: size(24, 26, sign('down', 'yellow')),
  di_tabtab: panel('paper'),
  yeqian_fengexian: size(131, 6, divider()),
  icontab_pitch: drawn(
    149,
    58,
    rounded({ x: 2, y: 2, width: 145, height: 54, radius: 16 }, ['#FFF0F3', pink.light], pink.dark, 2.5),
  ),
  icontab_unselected: drawn(24, 24, petals.join('') + disc(12, 12, 3.5, yellow.base)),
  chosen: drawn(96, 96, rounded({ x: 3, y: 3, width: 90, height: 90, radius: 17 }, 'none', pink.dark, 6)),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`halo_${quality}`, halo(qualityTone(quality))])),
  ...Object.fromEntries(
    Object.entries(GROUPS).flatMap(([name, [text, emoji]]) => [
      [`clip_${name}`, size(80, 38, caption(text, 'ink', 28))],
      [`par_${name}`, icon(emoji)],
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(KINDS).flatMap(([name, [text, piece]]) => [
      [`clip_${name}`, size(76, 36, caption(text, 'ink', 24))],
      [`icon_${name}`, like(`res/cloth/icon/${piece}.png`)],
    ]),
  ),
} satisfies SkinBook;
