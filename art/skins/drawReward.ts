/*
 * Draws a round mirror and its rim as SVG recipes, and maps skin names to these and to stock
 * recipes. Mirror and rim are separate pictures of 700 and 730.
 */
import { TONES } from '../colour';
import { likeness } from '../likeness';
import { bar, barBack, caption, icon, plate, type Recipe, ribbon, type SkinBook, scene } from '../recipes';
import { disc } from '../svg';

/**
 * The white disc is translucent, so the pink shows unchanged from radius 250 to 340.
 */
const mirror: Recipe = () => ({
  width: 700,
  height: 700,
  body: disc(350, 350, 340, ['#FFF9EA', '#FFD9E4']) + disc(350, 350, 250, '#FFFFFF66'),
});

/** The mirror's golden rim, with blossoms at both sides. */
const frame: Recipe = () => {
  // Stacked at widths 24, 18 and 6, the strokes leave 3 units of dark edge on either side.
  const rim = (colour: string, width: number) =>
    `<circle cx="365" cy="365" r="340" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
  // Degrees run clockwise from the right, so these are two groups of three, half a turn apart; the
  // middle one of each group is larger.
  const blossoms = [20, 34, 48, 200, 214, 228].map((degrees, index) => {
    const angle = (degrees * Math.PI) / 180;
    const side = index % 3 === 1 ? 84 : 58;
    const [x, y] = [365 + 336 * Math.cos(angle), 365 + 336 * Math.sin(angle)];
    return likeness('cherry-blossom', x - side / 2, y - side / 2, side);
  });
  const { line, base, light } = TONES.yellow;
  return { width: 730, height: 730, body: rim(line, 24) + rim(base, 18) + rim(light, 6) + blossoms.join('') };
};

export default {
  'unpack/bg': scene('sky'),
  'unpack/suitBg': scene('dawn'),
  'unpack/introBg': scene('night'),
  'unpack/mirror': mirror,
  'unpack/frame': frame,
  title: ribbon('获得新服装'),
  complete: ribbon('套装集齐啦', 'yellow'),
  plate: plate('', 'yellow'),
  heart: icon('growing-heart'),
  bar: bar('pink'),
  barBack: barBack(),
  goOn: caption('点击任意位置关闭', 'pink', 26),
} satisfies SkinBook;
