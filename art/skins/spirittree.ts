/*
 * Draws the skins of a tree that is watered for prizes: the buttons with their price, a card for
 * each kind of prize, name plate, backdrop and small signs. Drawings made round the point 0, 0
 * pass through `within`, which sets a view with that point in the middle. The cards take this way
 * too, after stacking their layers into one body. Scattered stars come from seeded random numbers,
 * so a skin looks the same each time it is drawn.
 */
import { SeededRandom } from '#rules/random';
import { hueTone, PAPER, TONES, type Tone } from '../colour';
import { captionText } from '../lettering';
import { likeness } from '../likeness';
import { BLOSSOMS, ring } from '../nature/blossoms';
import { button, caption, icon, like, type Recipe, round, type SkinBook, sign, size } from '../recipes';
import { beams, crystal, halo, leaf, tree, twinkle } from '../spiritTree';
import { clipped, disc, glow, gradient, oval, place, rounded, shape, stroke } from '../svg';

/**
 * Frames, hems, studs and the badge all take their gold from here.
 */
const { yellow: GOLD } = TONES;

/** A drawing round the point 0, 0. `reach` is the distance from there to its edges. */
const within =
  (reach: number, body: string): Recipe =>
  ({ width = 2 * reach, height = 2 * reach }) => ({
    width,
    height,
    view: [-reach, -reach, 2 * reach, 2 * reach],
    body,
  });

/** A button that shows the price of the watering. */
function watering(text: string, cost: string, tone: 'blue' | 'yellow' | 'green'): Recipe {
  return (room) => {
    // The fixed size comes after `room` and so wins over the size asked for. The places of the
    // droplet and the cost below are made for 196 by 92.
    const { width, height, body } = button(tone)({ ...room, width: 196, height: 92 });
    const price = likeness('droplet', 60, 48, 26) + captionText(cost, 114, 70, 22, TONES[tone]);
    return { width, height, body: body + captionText(text, width / 2, 42, 30, TONES[tone]) + price };
  };
}

/** Card for a kind of prize: a bright arched window, with the name of the kind at its foot. */
function card(kind: string, tone: Tone, blossom: keyof typeof BLOSSOMS, crest = ''): Recipe {
  const arch = (inset: number) => {
    // A larger inset moves the sides, top and foot inwards alike, while the shoulders stay at
    // -110. An inset of 17 gives a half width of 183, a top of -273 and a bottom of 263.
    const [half, top, bottom] = [200 - inset, -290 + inset, 280 - inset];
    return `M${-half} ${bottom - 24} V-110 C${-half} ${top + 70} ${-half / 2} ${top + 10} 0 ${top} C${half / 2} ${top + 10} ${half} ${top + 70} ${half} -110 V${bottom - 24} Q${half} ${bottom} ${half - 24} ${bottom} H${24 - half} Q${-half} ${bottom} ${-half} ${bottom - 24}Z`;
  };
  return (room) => {
    // The kind is the seed, so renaming a kind also rearranges its stars.
    const random = new SeededRandom(kind);
    // Stars go left and right in turn, from y -190 down to 13 * 28 - 190 = 174. At 110 or more
    // from the middle they leave the centre of the window free.
    const stars = Array.from({ length: 14 }, (_, index) =>
      place(twinkle(random.between(6, 14)), {
        x: (index % 2 ? 1 : -1) * random.between(110, 170),
        y: index * 28 - 190,
      }),
    );
    const light = place(beams(330, '#FFFFFF') + halo(190, '#FFFFFF'), { y: -20 });
    // `side` is -1 for the left and 1 for the right. It mirrors the place, the turn of the leaves
    // and the small white flower.
    const posy = (side: number) =>
      place(
        [-30, 50, 130].map((rotate) => place(leaf(), { rotate: rotate * -side, scale: 2 })).join('') +
          place(BLOSSOMS[blossom](tone), { scale: 0.9 }) +
          place(BLOSSOMS.round(TONES.white), { x: side * 6, y: -56, scale: 0.42 }),
        { x: side * 176, y: 248 },
      );
    // Three arches lie on each other with insets 0, 9 and 17, which leaves a golden rim of 9 and a
    // paper rim of 8. The beams are wider than the window, so they are clipped to it, and its
    // outline is drawn afterwards to stay on top. Without a crest, a crystal takes the place at
    // the top.
    const body = [
      halo(360, tone.light),
      shape(arch(0), [GOLD.light, GOLD.base, GOLD.dark], GOLD.line, 4),
      shape(arch(9), PAPER),
      shape(arch(17), [tone.base, tone.light, tone.base]),
      clipped(light + stars.join('') + oval(0, 204, 130, 20, '#FFFFFF', 0.7), `<path d="${arch(17)}"/>`),
      shape(arch(17), 'none', tone.dark, 3),
      rounded(
        { x: -112, y: 232, width: 224, height: 60, radius: 30 },
        [tone.base, tone.dark],
        tone.line,
        3.5,
      ),
      captionText(kind, 0, 274, 34, tone),
      posy(-1) + posy(1),
      crest ? likeness(crest, -48, -356, 96) : place(crystal(tone), { y: -290, scale: 0.9 }),
    ];
    // The crest begins at -356, so a reach of 360 leaves only 4 above it.
    return within(360, body.join(''))({ ...room, width: 720, height: 720 });
  };
}

/** Upright plate for the prize's name, beside the card. */
const namePlate: Recipe = ({ width = 124, height = 420 }) => {
  // The corners stay at 34 from the ends whatever the inset, and the tips lie 4 further in than
  // the sides. With the default size, an inset of 3 puts the tips at 7 and 413.
  const plate = (by: number) =>
    `M${by} 34 L${width / 2} ${by + 4} L${width - by} 34 V${height - 34} L${width / 2} ${height - by - 4} L${by} ${height - 34}Z`;
  const studs = [30, height - 30].map((y) => place(twinkle(9, GOLD.dark), { x: width / 2, y }));
  const body =
    shape(plate(3), [GOLD.light, GOLD.base], GOLD.line, 3) + shape(plate(10), PAPER, GOLD.dark, 1.5);
  return { width, height, body: body + studs.join('') };
};

/** Night sky behind a fairy. It has no edges, so it can be stretched. */
const backdrop: Recipe = () => {
  const random = new SeededRandom('backdrop');
  // A corner is about 0.707 of the box away from the middle, so a radius of 0.7 reaches the
  // darkest colour just before the corners.
  const night = glow(
    [
      [0, '#8A6BC4'],
      [0.5, '#4B3F8F'],
      [1, '#26244F'],
    ],
    { x: 0.5, y: 0.5, radius: 0.7 },
  );
  const stars = Array.from({ length: 90 }, () =>
    place(halo(random.between(2, 6), '#FFF6D0', 1), { x: random.between(0, 875), y: random.between(0, 375) }),
  );
  const body = `${night.definition}<rect width="875" height="375" fill="${night.url}"/>${stars.join('')}`;
  return { width: 875, height: 375, body };
};

/** Band behind several prizes, with a golden hem. It is the same all along, so it can be stretched sideways. */
const strip: Recipe = () => {
  const { definition, url } = gradient(['#6A55A8', '#3F3578', '#55448F']);
  // The lines start before the left edge and end beyond the right one, so no line end shows when
  // the strip is stretched. At a width of 4 they fill 0 to 4 and 406 to 410 exactly.
  const hem = [2, 408].map((y) => stroke(`M-8 ${y} H24`, GOLD.base, 4));
  const seam = [9, 401].map((y) => stroke(`M-8 ${y} H24`, GOLD.light, 1, 0.6));
  const body = `${definition}<rect width="16" height="410" fill="${url}"/>${hem.join('')}${seam.join('')}`;
  return { width: 16, height: 410, body };
};

/**
 * The middle disc is painted last and covers the inner part of the 12 beads. Bead and outline
 * reach 29 + 8.5 + 1 = 38.5, inside the 40 given to `within`.
 */
const badge =
  ring(12, disc(0, -29, 8.5, GOLD.base, GOLD.line, 2)) +
  disc(0, 0, 28, [GOLD.light, GOLD.dark], GOLD.line, 2);

export default {
  'unpack/tree': tree,
  // The whole tree, scaled down. 240 by 135 has nearly the proportions of 1334 by 750, so nothing
  // is distorted.
  smallTree: () => ({ ...tree(), width: 240, height: 135, view: [0, 0, 1334, 750] }),
  crystal: within(40, crystal()),
  badge: within(40, badge),
  clock: icon('alarm-clock'),
  cap: icon('house-with-garden'),
  arrow: sign('right', 'green'),
  magnifier: size(44, 44, round('search', 'blue')),
  '1600001': like('res/itemIcon/material/820001.png'),
  btn_water1: watering('浇灌一次', 'x1', 'blue'),
  btn_water_free: watering('浇灌一次', '免费', 'green'),
  btn_water10: watering('浇灌十次', 'x10', 'yellow'),
  btn_reward: size(92, 92, icon('wrapped-gift', '奖励预览')),
  btn_info: size(84, 84, icon('open-book', '说明', 'blue')),

  'unpack/1': card('精灵', hueTone(170), 'lily'),
  'unpack/2': card('精灵王', TONES.purple, 'lotus', 'crown'),
  'unpack/3': card('服装', TONES.pink, 'rose'),
  'unpack/4': card('道具', TONES.blue, 'daisy'),
  'unpack/5': card('角色', hueTone(55), 'peony', 'glowing-star'),
  namePlate,
  bp: backdrop,
  strip,
  clickClose: caption('点击空白处关闭', 'pink', 26),
} satisfies SkinBook;
