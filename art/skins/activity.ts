/*
 * Builds a book of named recipes, each turning the room it is given into an SVG picture. Helpers
 * based on `drawn`, such as `tag`, `fade` and `poster`, receive the settled width and height and
 * return only a body. The posters are layered: `poster` clips and frames a scene, `onLawn`
 * supplies sky and hills, and `standing` puts figures on them. Those figures are drawn when a
 * poster recipe runs, not while this module loads.
 */
import { chest } from '../chest';
import { TONES, type ToneName } from '../colour';
import { view } from '../compositions';
import { draw } from '../draw';
import { emoji } from '../emoji';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import { stamp } from '../offers';
import {
  bar,
  barBack,
  bubble,
  button,
  caption,
  digits,
  icon,
  panel,
  type Recipe,
  round,
  type SkinBook,
  size,
  tabs,
} from '../recipes';
import { clipped, disc, gradient, nested, place, rounded, shape, sticker, stroke } from '../svg';

/**
 * The index becomes the key and the name the words, so day0 reads 第一天 and day6 reads 第七天.
 */
const DAY_NAMES = ['一', '二', '三', '四', '五', '六', '七'];
const INSET = '#FBE9C8';

/** A picture that is as large as its view shows it. */
const drawn =
  (body: (width: number, height: number) => string): Recipe =>
  ({ width = 100, height = 100 }) => ({ width, height, body: body(width, height) });

// The tabs are flowers on a vine.

function blossom(toneName: ToneName): Recipe {
  const { light, base, line } = TONES[toneName];
  // Ten petals 36 degrees apart close the circle. Each is a disc 42 above the origin, turned about
  // that origin and then moved to the middle; with a radius of 16 it reaches 58 of the 60
  // available, which leaves room for the outline.
  const petals = Array.from({ length: 10 }, (_, index) =>
    place(disc(0, -42, 16, [light, base], line, 2.5), { x: 60, y: 60, rotate: index * 36 }),
  );
  // The heart comes last because it has to cover the inner ends of the petals.
  return () => ({
    width: 120,
    height: 120,
    body: petals.join('') + disc(60, 60, 45, ['#FFFFFF', light], line, 2.5),
  });
}

const tabIcon =
  (name: string, text: string, tone: ToneName): Recipe =>
  () => ({
    width: 116,
    height: 104,
    body: sticker(likeness(name, 26, 10, 64), 116, 104) + captionText(text, 58, 94, 24, TONES[tone], 112),
  });

const vine = drawn(() => {
  const { light, base, line } = TONES.green;
  const stem =
    'M196 20 C150 24 140 50 131 76 S58 130 58 179 S131 232 131 281 S58 335 58 384 S131 437 131 486 S150 560 196 562';
  // The leaf begins at 0 0, so rotation swings it about its stalk, and x and y in each row below
  // are the point where it joins the stem.
  const leaf = shape('M0 0 C8 -16 30 -16 42 0 C30 16 8 16 0 0 Z', [light, base], line, 2.5);
  const leaves = [
    [92, 126, 205],
    [96, 232, -35],
    [94, 332, 25],
    [94, 436, 150],
    [156, 548, 150],
    [168, 26, -160],
  ];
  // The wide dark stroke has to come first: the narrower one on top leaves 2.5 of it showing on
  // each side as an outline.
  return (
    stroke(stem, line, 11) +
    stroke(stem, base, 6) +
    leaves.map(([x, y, rotate]) => place(leaf, { x, y, rotate })).join('')
  );
});

// Titles and marks

const title = (name: string, text: string, tone: ToneName): Recipe =>
  drawn(
    (width, height) =>
      sticker(likeness(name, 6, 4, 50), width, height) + captionText(text, 160, 46, 42, TONES[tone]),
  );

const tick = (x: number, y: number, scale: number) => {
  const path = 'M-22 0 L-7 16 L23 -17';
  return place(stroke(path, '#FFFFFF', 18) + stroke(path, TONES.green.dark, 10), { x, y, scale });
};

const taken = drawn(
  (width, height) =>
    rounded(
      { x: 2, y: 2, width: width - 4, height: height - 6, radius: width * 0.18 },
      '#6B4432',
      undefined,
      0,
      0.4,
    ) + tick(width / 2, height * 0.46, width / 110),
);

const next = drawn((width, height) => {
  const frame = { x: 6, y: 6, width: width - 12, height: height - 14, radius: 22 };
  // Both strokes follow the same rectangle, so 3 of the pale one shows on either side of the
  // orange.
  return rounded(frame, 'none', '#FFE27A', 11, 0.8) + rounded(frame, 'none', '#FF9A1F', 5);
});

const tag = (text: string, toneName: ToneName): Recipe =>
  drawn((width, height) => {
    const { base, dark } = TONES[toneName];
    const pill = rounded(
      { x: 1.5, y: 1.5, width: width - 3, height: height - 3, radius: height },
      [base, dark],
      '#FFFFFF',
      2.5,
    );
    // The baseline lies 0.36 of the letter size below the middle, so that the letters look
    // centred: a height of 40 gives size 25 and a baseline at 29.
    const letters = Math.round(height * 0.62);
    return (
      pill +
      lettering(text, width / 2, height / 2 + letters * 0.36, {
        size: letters,
        fill: '#FFFFFF',
        maxWidth: width - 10,
      })
    );
  });

const fade = (top: number, bottom: number): Recipe =>
  drawn((width, height) => {
    // One colour at two opacities keeps the hue steady as it fades. The definition has to travel
    // in the same body as the rectangle, whose fill refers to it.
    const { definition, url } = gradient([
      [0, INSET, top],
      [1, INSET, bottom],
    ]);
    return `${definition}<rect width="${width}" height="${height}" fill="${url}"/>`;
  });

const saying =
  (...lines: string[]): Recipe =>
  (room) => {
    // The corner follows the spread so that it wins over the one in the room.
    const ground = bubble()({ ...room, corner: 24 });
    const style = { size: 22, maxWidth: ground.width - 28 };
    // Two lines get baselines at 42 and 73. Nothing here makes the bubble grow with the text, so a
    // third line, at 104, would need a taller room.
    const letters = lines.map((line, index) => lettering(line, ground.width / 2, 42 + index * 31, style));
    return { ...ground, body: ground.body + letters.join('') };
  };

// Large pictures

/** A whole figure. `x` and `foot` are the point between its feet. */
const standing = (path: string, x: number, foot: number, tall: number) =>
  nested(draw(path), x - tall / 3, foot - tall, (tall * 2) / 3, tall);

const poster = (picture: (width: number, height: number) => string): Recipe =>
  drawn((width, height) => {
    const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 22 };
    // The border stays outside the clip, which would otherwise cut off its outer half.
    return clipped(picture(width, height), rounded(box, '#000')) + rounded(box, 'none', '#EBCB95', 3);
  });

/** A lawn under a coloured sky, for posters that are too narrow for a whole scene. */
const onLawn = (sky: ToneName, front: () => string): Recipe =>
  poster((width, height) => {
    // A single curve that bulges upwards and has its right end 20 higher than its left: a top of
    // 310 starts at 340, passes 305 halfway and ends at 320.
    const hill = (top: number, colours: string[]) =>
      shape(`M0 ${top + 30} Q${width / 2} ${top - 30} ${width} ${top + 10} V${height} H0 Z`, colours);
    // Painted from back to front. `front` receives no size, so its figures stand at fixed points
    // that must suit the poster's room.
    return [
      rounded({ x: 0, y: 0, width, height, radius: 0 }, [TONES[sky].light, '#FFFDF4']),
      likeness('sparkles', width - 52, height * 0.26, 36),
      likeness('cherry-blossom', 12, height * 0.3, 30),
      hill(height * 0.62, ['#D8F0B0', '#B9E486']),
      hill(height * 0.78, ['#BFE78E', '#94D264']),
      front(),
    ].join('');
  });

const cloverMeadow = poster((width, height) => {
  const clovers = [
    [26, 40, 64, -20],
    [226, 70, 48, 15],
    [330, 56, 70, -15],
    [896, 52, 76, 18],
    [232, 470, 58, 10],
  ];
  return [
    view('garden', 'clover', width, height).body,
    ...clovers.map(([x, y, side, turn]) => emoji('four-leaf-clover', x, y, side, turn)),
    standing('res/itemUI/role/1410002.png', 150, 556, 450),
    captionText('四叶草能量站', 648, 104, 58, TONES.green),
    captionText('每天三份四叶草，错过了还能用神叶补领', 648, 152, 26, TONES.yellow),
  ].join('');
});

export default {
  vine,
  tabOn: blossom('yellow'),
  tabOff: blossom('cream'),
  loginDaily: tabIcon('spiral-calendar', '每日签到', 'pink'),
  levelReward: tabIcon('wrapped-gift', '等级奖励', 'yellow'),
  clover: tabIcon('four-leaf-clover', '领四叶草', 'green'),
  sevenDaily: tabIcon('trophy', '七日挑战', 'purple'),
  leafCuit: tabIcon('potted-plant', '成长计划', 'blue'),
  claimed: stamp('已领取'),
  taken,

  titleSign: title('spiral-calendar', '每日签到', 'pink'),
  monthDigits: digits('yellow', 58),
  month: caption('月', 'yellow', 40),
  next,
  makeUp: tag('补', 'blue'),
  double: tag('月卡x2', 'pink'),
  fadeTop: fade(1, 0),
  fadeBottom: fade(0, 1),

  'unpack/cloverBg': cloverMeadow,
  signDaily: icon('basket'),
  signNoon: icon('sun'),
  signEvening: icon('crescent-moon'),

  titleLevel: title('wrapped-gift', '等级奖励', 'yellow'),
  seasonCard: tag('季卡', 'purple'),
  sayLevel: saying('一路长大一路有礼，', '还有两套新衣等着你！'),
  'unpack/lvshowImg': onLawn(
    'pink',
    () => standing('res/suit/21000822.png', 212, 456, 330) + standing('res/suit/21000831.png', 96, 532, 350),
  ),

  titlePlan: title('potted-plant', '成长计划', 'green'),
  sayPlan: saying('今天种下一份计划，', '升级就能收神叶！'),
  plate: panel('capsule'),
  bought: stamp('已购买'),
  'unpack/leafBg': onLawn('blue', () => standing('res/itemUI/role/1410001.png', 130, 412, 300)),

  dayTab: tabs(),
  ...Object.fromEntries(
    DAY_NAMES.map((name, day) => [`day${day}`, size(90, 36, caption(`第${name}天`, 'ink', 24))]),
  ),
  btnPrev: round('left', 'green'),
  btnNext: round('right', 'green'),
  btnClaim: button('yellow', 'middle', '领取'),
  btnGo: size(116, 54, button('purple', 'middle', '前往')),
  chest: chest('pink', false),
  geted1: size(72, 68, icon('check-mark-button', '已获得', 'green')),
  bar: bar('green'),
  barBack: barBack(),
  'unpack/sevenShow': onLawn(
    'purple',
    () =>
      standing('res/suit/21001382.png', 218, 372, 300) +
      standing('res/suit/21001381.png', 92, 372, 300) +
      captionText('七日挑战', 154, 58, 44, TONES.purple),
  ),
} satisfies SkinBook;
