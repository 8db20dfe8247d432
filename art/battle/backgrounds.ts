/*
 * Draws the scenery behind a battle as one wide picture. An entry of PLACES gives the colours and
 * two props, and battleBackground paints them in layers, from the sky at the back to large objects
 * at the front edge. A prop draws a single object around the point 0, 0, which lets `row` scatter,
 * move and scale them all in the same way. One random generator, seeded with the battle's id,
 * passes through these calls, so one more or one fewer random number changes the look of what is
 * drawn after it.
 */
import { SeededRandom } from '#rules/random';
import { hueTone, shade, type Tone } from '../colour';
import { grass, puff } from '../places/growth';
import { tree } from '../scenes';
import { type Drawing, disc, glow, oval, place, rounded, shape, stroke } from '../svg';
import { around } from './elements';

/** Wider than the stage, since the background scrolls between waves: each time by a third of the extra width. */
const WIDTH = 2334;
const HEIGHT = 750;
/** Height of the horizon. The fighters' feet are below it. */
const HORIZON = 350;

/**
 * Middle of the sun, which also serves as the moon at night. Stars keep clear of it.
 */
const SUN = { x: 1010, y: 110 };

/** Draws an object with its foot at the point 0, 0. */
type Prop = (random: SeededRandom) => string;

const box = (x: number, y: number, width: number, height: number, paint: string | string[], radius = 6) =>
  rounded({ x, y, width, height, radius }, paint);
/**
 * Picks a new hue at each call. Parts that must match have to share one result, as the three
 * flowers of `bloom` do.
 */
const pastel = (random: SeededRandom) => hueTone(random.pick([5, 48, 86, 160, 240, 300]));

/**
 * Takes several pairs of colours, of which each tree picks one. This mixes green and pink trees in
 * the first place.
 */
const leafy =
  (...colours: string[][]): Prop =>
  (random) =>
    place(tree(random.pick(colours)), { scale: 1.6 });

/**
 * A tree of three tiers. With `cap`, a colour, the tip of each tier is covered, as by snow.
 */
const pine =
  (colours: string[], cap?: string): Prop =>
  () =>
    box(-8, -30, 16, 30, '#8A6650') +
    [0, 1, 2]
      .map((tier) => {
        const bough =
          shape(
            'M-66 0 Q-33 16 0 8 Q33 16 66 0 Q26 -34 0 -92 Q-26 -34 -66 0 Z',
            colours,
            shade(colours[1], -0.1),
            2,
          ) + (cap ? shape('M-36 -42 q12 16 24 2 q12 16 24 0 q12 14 24 -2 L0 -92 Z', cap) : '');
        // Each tier is higher and smaller, and covers the tip of the one below: they start at -26,
        // -74 and -122 with scales 1, 0.8 and 0.6. The top is therefore at -122 - 0.6 * 92, about
        // -177.
        return place(bough, { y: -26 - tier * 48, scale: 1 - tier * 0.2 });
      })
      .join('');

const cap = ({ light, base, line }: Tone) =>
  shape('M-28 -26 C-26 -62 26 -62 28 -26 Q0 -18 -28 -26 Z', [light, base], line, 1.8);

const toadstool: Prop = (random) =>
  oval(0, -30, 44, 40, '#FFF6D0', 0.16) +
  box(-7, -30, 14, 30, '#EFE6FA') +
  cap(pastel(random)) +
  disc(-8, -40, 5, '#fff') +
  disc(10, -34, 3.5, '#fff');

/** Five round petals in one path. This keeps the drawing small, since the flower appears dozens of times. */
const PETALS = [0, 72, 144, 216, 288]
  .map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    // A petal is a circle of radius 6 whose middle is 8 away from the flower's. The path starts at
    // the circle's left end, hence the 60: at 0 degrees it starts at -6, -8 and the circle lies
    // around 0, -8. Rounding to tenths keeps the text short.
    return `M${Math.round(80 * Math.sin(angle) - 60) / 10} ${Math.round(-80 * Math.cos(angle)) / 10} a6 6 0 1 0 12 0 a6 6 0 1 0 -12 0`;
  })
  .join(' ');

/** A few flowers of one kind in their leaves. */
const bloom: Prop = (random) => {
  const { light, dark } = pastel(random);
  // The middle stalk comes last, so that it stands in front. It is also the tallest: the heights
  // are 24, 33 and 42.
  const stalks = [-17, 15, 0].map((x, index) => {
    const height = 24 + index * 9;
    const head = shape(PETALS, light, dark, 1.4) + disc(0, 0, 5, '#FFC94D');
    return (
      stroke(`M${x * 0.4} 0 Q${x} ${-height / 2} ${x} ${-height}`, '#5AA23C', 3) +
      place(head, { x, y: -height })
    );
  });
  return (
    stalks.join('') +
    shape(
      'M0 2 C-10 -12 -24 -12 -32 -8 C-26 2 -12 6 0 2 C12 6 26 2 32 -8 C24 -12 10 -12 0 2 Z',
      '#86C956',
      '#5AA23C',
      1.6,
    )
  );
};

const reeds: Prop = () =>
  [-12, 2, 14]
    .map((rotate) =>
      place(
        stroke('M0 0 V-74', '#5FA868', 4) +
          rounded(
            { x: -6, y: -90, width: 12, height: 34, radius: 6 },
            ['#D3A070', '#A87148'],
            '#80583C',
            1.6,
          ),
        { x: rotate, rotate },
      ),
    )
    .join('');

const lilyPad: Prop = (random) =>
  oval(0, -26, 46, 10, '#8FD58A') + place(around(6, oval(0, -10, 6, 11, pastel(random).light)), { y: -36 });

/**
 * The dark stroke of width 27 lies under a light one of width 23, which leaves an outline of 2 on
 * both sides.
 */
const cactus: Prop = () =>
  ['#5E9A5C', '#93C98B']
    .map((colour, index) => stroke('M0 -8 V-120 M0 -50 H-34 V-84 M0 -68 H32 V-100', colour, 27 - index * 4))
    .join('') +
  stroke('M-5 -114 V-20 M-38 -82 V-60 M28 -98 V-78', '#C4E6B4', 3) +
  disc(0, -134, 9, '#FF9DB5', '#D9617F');

const stone =
  (colour: string): Prop =>
  () =>
    shape('M-26 0 C-28 -24 14 -32 26 0 Z', [shade(colour, 0.07), colour], shade(colour, -0.12), 1.8);

const sweet = (x: number, y: number, radius: number, { light, base, dark }: Tone) =>
  disc(x, y, radius, [light, base], dark);

const stall: Prop = (random) => {
  const { base, light, dark } = pastel(random);
  const awning = [0, 1, 2, 3, 4].map((i) =>
    shape(`M${i * 36 - 90} -170 h36 v44 a18 16 0 0 1 -36 0 Z`, i % 2 ? '#fff' : [light, base], dark, 2),
  );
  // Drawn before the counter, which hides their lower part: the sweets reach from -75 to -45, and
  // the counter starts at -54.
  const sweets = [-48, 0, 48].map((x) => sweet(x, -60, 15, pastel(random)));
  return (
    stroke('M-76 0 V-150 M76 0 V-150', '#D9AE78', 8) +
    sweets.join('') +
    rounded({ x: -84, y: -54, width: 168, height: 54, radius: 6 }, [light, base], dark, 2) +
    awning.join('')
  );
};

const lollipop: Prop = (random) =>
  stroke('M0 0 V-44', '#fff', 5) +
  sweet(0, -56, 22, pastel(random)) +
  stroke('M0 -56 a5 5 0 0 1 10 0 a11 11 0 0 1 -22 0 a15 15 0 0 1 20 -13', '#fff', 3);

const TEETH = 10;
/** The rim of a wheel with teeth, 84 from its middle. */
const COG = `M${Array.from({ length: TEETH }, (_, tooth) =>
  [
    [-0.15, 66],
    [-0.1, 84],
    [0.1, 84],
    [0.15, 66],
  ].map(([turn, radius]) => {
    const angle = (2 * Math.PI * tooth) / TEETH + turn;
    return `${(Math.sin(angle) * radius).toFixed(1)} ${(-Math.cos(angle) * radius).toFixed(1)}`;
  }),
)
  .flat()
  .join(' L')} Z`;
/**
 * The order builds the wheel from back to front: rim, dark opening, spokes, hub and axle. Each bar
 * runs through the middle from -44 to 44 and so makes two spokes; the hub covers their crossing.
 */
const cog = (colour: string) => {
  const [light, dark] = [shade(colour, 0.06), shade(colour, -0.17)];
  return (
    shape(COG, [light, colour], dark, 3) +
    disc(0, 0, 44, '#93747A', dark, 3) +
    around(3, box(-7, -44, 14, 88, colour)) +
    disc(0, 0, 17, [light, colour], dark, 3) +
    disc(0, 0, 5, dark)
  );
};
/**
 * Hangs at a random height instead of standing on the floor. Turns up to 36 degrees are enough,
 * since a wheel with 10 teeth looks the same again after 360 / 10.
 */
const gear: Prop = (random) =>
  place(cog(random.pick(['#E2B56A', '#C99A62', '#EBCB8B'])), {
    y: -random.between(70, 200),
    rotate: random.between(0, 36),
  });
/**
 * Its radius is 84 * 0.26, about 22, but its middle is only 18 up, so the teeth sink a little into
 * the ground.
 */
const smallGear: Prop = () => place(cog('#E2B56A'), { y: -18, scale: 0.26 });

const cloudBank: Prop = () => puff(0, -10, 1.5);
const wisp: Prop = () => puff(0, -10, 0.55);

const BOUGHS =
  'M0 0 C-4 -40 4 -80 0 -110 q-6 -40 -40 -66 M0 -90 q36 -14 46 -70 M0 -56 q-40 -6 -56 -44 M30 -116 l32 -8';
const bareTree: Prop = () =>
  stroke(BOUGHS, '#857F95', 15) +
  stroke(BOUGHS, '#B5AFC2', 9) +
  disc(-42, -180, 7, '#D8D3E0', '#857F95') +
  disc(66, -126, 6, '#D8D3E0', '#857F95');
const wilted: Prop = () => stroke('M0 0 C0 -50 24 -50 26 -28', '#9B96A8', 3) + disc(26, -22, 8, '#D8D3E0');

const shelf: Prop = (random) =>
  box(-84, -250, 168, 250, '#B98558') +
  [-238, -160, -82]
    .map((y) => {
      // Books differ in height but share the lower edge y + 68, the bottom of their compartment.
      // The tallest, 62, leaves a gap of 6 above it.
      const books = [0, 1, 2, 3, 4, 5, 6].map((i) => {
        const height = random.between(44, 62);
        return box(-70 + i * 20, y + 68 - height, 18, height, pastel(random).dark, 2);
      });
      return box(-74, y, 148, 68, '#80583C', 2) + books.join('');
    })
    .join('');
const books: Prop = (random) =>
  [0, 1, 2].map((i) => box(random.between(-30, -20), -14 - i * 14, 52, 13, pastel(random).base, 3)).join('');

const beans: Prop = () =>
  [
    [-26, -9],
    [0, -9],
    [26, -9],
    [-13, -26],
    [13, -26],
    [0, -43],
  ]
    .map(([x, y]) => disc(x, y, 13, ['#FFF0A8', '#FFC94D'], '#E0A030'))
    .join('');
const pillar: Prop = (random) =>
  box(-26, -460, 52, 460, ['#E9C98E', '#FBE9C2']) +
  box(-38, -26, 76, 26, '#E2B56A') +
  place(beans(random), { x: 86, scale: 1.5 });

/**
 * Look of one place. Leaving out `hills` makes it a room: it then gets windows instead of a sky
 * with sun and clouds, straight edges of the floor, and no grass.
 */
interface Place {
  sky: string[];
  /** Colours of the farther and the nearer hills. Rooms have none. */
  hills?: [string, string];
  /** How high the hills are. */
  relief?: number;
  /**
   * Colours of a band of water in front of the hills. It has no effect without hills.
   */
  water?: string[];
  /**
   * Replaces the clouds with stars. The colours do not follow from it and must be dark themselves.
   */
  isNight?: boolean;
  /**
   * Grass and the strip at the front edge derive their shades from the second colour.
   */
  ground: [string, string];
  path: string;
  /** Objects along the horizon (`far`), and at both edges of the ground (`near`). */
  far: Prop;
  near: Prop;
}

/** The places of battles, by the `bgid` of stages from 1. */
export const PLACES: Place[] = [
  {
    sky: ['#A9E1F7', '#F1FBE4'],
    hills: ['#CDEBC4', '#B9E29C'],
    ground: ['#C3E893', '#9CD172'],
    path: '#F1E6B8',
    far: leafy(['#B4E38A', '#7FC25E'], ['#FFE0EA', '#F7B3C9']),
    near: bloom,
  },
  {
    sky: ['#9ED8F7', '#EAF9F6'],
    hills: ['#C2E3E4', '#A9DBC2'],
    water: ['#BDEBFA', '#86CDEE'],
    ground: ['#CBE9A8', '#A4D68C'],
    path: '#F6EBC8',
    far: lilyPad,
    near: reeds,
  },
  {
    sky: ['#34346E', '#9C82C0'],
    hills: ['#6C6AA6', '#5A5B97'],
    isNight: true,
    ground: ['#6F7FAE', '#4F5C92'],
    path: '#9AA0CF',
    far: pine(['#5F86A8', '#3F5888']),
    near: toadstool,
  },
  {
    sky: ['#8FD3F0', '#FFF0CF'],
    hills: ['#FBE0AE', '#F3CD92'],
    relief: 50,
    ground: ['#F9E0AC', '#EDC283'],
    path: '#FFF1CF',
    far: cactus,
    near: stone('#D5A678'),
  },
  {
    sky: ['#FBC9DD', '#FFF5DF'],
    hills: ['#F7DDEB', '#F3CCE0'],
    ground: ['#F8E3CE', '#EEC9B0'],
    path: '#FFF6E8',
    far: stall,
    near: lollipop,
  },
  {
    sky: ['#A7C8EE', '#EEF6FD'],
    hills: ['#F7FBFF', '#D5E5F6'],
    relief: 80,
    ground: ['#E4EFFA', '#BFD6EE'],
    path: '#D0E4F7',
    far: pine(['#8FC4BC', '#5F9EA0'], '#fff'),
    near: stone('#EDF4FC'),
  },
  {
    sky: ['#7D6478', '#C7A184'],
    ground: ['#DDB98A', '#BC9265'],
    path: '#EBD0A6',
    far: gear,
    near: smallGear,
  },
  {
    sky: ['#7FBDF2', '#FBE3F0'],
    hills: ['#F1E9FB', '#E2DDF8'],
    ground: ['#E6E6FB', '#C4CDF3'],
    path: '#F7F4FF',
    far: cloudBank,
    near: wisp,
  },
  {
    sky: ['#9C9AB0', '#E4E0EA'],
    hills: ['#CBC7D6', '#B9B5C6'],
    ground: ['#C4C3C6', '#A3A3AB'],
    path: '#DCD9DC',
    far: bareTree,
    near: wilted,
  },
  { sky: ['#6F5A80', '#B796A0'], ground: ['#E2BC8C', '#C89A68'], path: '#D9BFD6', far: shelf, near: books },
  { sky: ['#8A5F6E', '#DDAE7C'], ground: ['#F0D5A0', '#DBB274'], path: '#A9D3C4', far: pillar, near: beans },
  {
    sky: ['#FFC59E', '#FFF3D6'],
    hills: ['#F3C7B0', '#EBAE8C'],
    relief: 70,
    ground: ['#E6D58E', '#CDB46C'],
    path: '#F9E8C2',
    far: leafy(['#FFB070', '#EE6F52'], ['#FFDD7A', '#F0A32B']),
    near: stone('#C29A78'),
  },
];

/** Fills the area below a wavy line. `line` is the colour of the wavy edge, which has no outline without it. */
function below(y: number, height: number, length: number, paint: string | string[], line?: string): string {
  // The outline starts and ends 10 below the picture and passes its sides, so that a coloured edge
  // shows only along the wave. The last point is at x = 2345, beyond the width of 2334.
  let path = `M-10 ${HEIGHT + 10}`;
  // Two waves are added, the second shorter and a third as strong, so the line strays from y by at
  // most 4/3 of `height`. Since y also shifts the waves, edges at different heights do not run
  // parallel. A `height` of 0 gives a straight line.
  for (let x = -10; x <= WIDTH + 20; x += 15)
    path += ` L${x} ${(y + (Math.sin(x / length + y) + Math.sin(x / length / 0.43) / 3) * height).toFixed(1)}`;
  return shape(`${path} V${HEIGHT + 10} Z`, paint, line, 3);
}

/**
 * Spreads objects over the whole width. A count of 0 draws nothing and takes no random numbers.
 */
function row(prop: Prop, random: SeededRandom, count: number, y: number, scale: number): string {
  return Array.from({ length: count }, (_, index) => {
    // Each object stays near the middle of its own slot, which avoids both heaps and an even grid.
    // With 11 objects a slot is about 212 wide, and the first object stands between 85 and 127.
    const x = ((index + random.between(0.4, 0.6)) * WIDTH) / count;
    return place(prop(random), { x, y: y + random.between(0, 12), scale: scale * random.between(0.85, 1.1) });
  }).join('');
}

function distance({ hills, relief = 30, isNight, water }: Place, random: SeededRandom): string {
  // A room ends here, with nine pale arched windows in its wall.
  if (!hills) return row(() => shape('M-44 0 V-130 a44 44 0 0 1 88 0 V0 Z', '#FFF3D044'), random, 9, 220, 1);
  const shine = glow(
    [
      [0, '#FFF9D8', 0.7],
      [0.35, '#FFF9D8', 0.35],
      [1, '#FFF9D8', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The definition of the glow has to be in the drawing too, because the disc refers to it by its
  // url.
  const light = shine.definition + disc(SUN.x, SUN.y, 150, shine.url) + disc(SUN.x, SUN.y, 40, '#FFF9D8');
  const star = () => {
    const [x, y] = [random.between(0, WIDTH), random.between(8, 240)];
    // A star too close to the moon, whose radius is 40, is left out and not moved, so there can be
    // fewer than 70.
    return Math.hypot(x - SUN.x, y - SUN.y) < 60 ? '' : disc(x, y, 2.2, '#fff');
  };
  const overhead = isNight
    ? Array.from({ length: 70 }, star).join('')
    : row(() => `<g opacity=".75">${puff(0, -random.between(0, 110), 1)}</g>`, random, 8, 160, 0.95);
  // More relief lifts the hills and deepens their waves. With 30, the farther ridge runs around
  // 230 and the nearer around 285; with 80, around 180 and 260.
  const land =
    below(260 - relief, relief, 170, hills[0]) + below(300 - relief / 2, relief * 0.6, 120, hills[1]);
  // The ground, painted later from about 342, covers the lower part of the water.
  return light + overhead + land + (water ? box(-10, 280, WIDTH + 20, 90, water) : '');
}

/** The background of a battle. It has no objects in the middle, where the fighters are. */
export function battleBackground(bgid: number): Drawing {
  // Ids beyond the last place start again: with 12 places, 13 gives the first. For 0 the index is
  // -1, which finds nothing, so the first place is used as well.
  const scenery = PLACES[(bgid - 1) % PLACES.length] ?? PLACES[0];
  const { sky, hills, ground, path, far, near } = scenery;
  // The seed is the id and not the place, so battles 1 and 13 share their colours but arrange
  // their objects differently.
  const random = new SeededRandom(`battle${bgid}`);
  const sway = hills ? 7 : 0;
  const tuft = () => place(grass(shade(ground[1], -0.1)), { y: random.between(-8, 26) });
  const patch = () => oval(0, random.between(0, 200), random.between(14, 40), 5, shade(path, -0.05));
  // The order is that of painting and also that in which random numbers are taken, so moving a
  // line changes both the overlaps and the positions. The `near` objects come twice, small behind
  // the path and large at the front edge, which gives depth.
  const body = [
    box(0, 0, WIDTH, HORIZON + 20, sky, 0),
    distance(scenery, random),
    below(HORIZON - 8, sway, 140, ground),
    row(far, random, 11, HORIZON + 2, 1),
    row(tuft, random, hills ? 40 : 0, 374, 1),
    below(398, sway, 110, path, shade(path, -0.12)),
    row(patch, random, 34, 430, 1),
    below(672, sway * 1.5, 130, [shade(ground[1], 0.03), ground[1]], shade(ground[1], -0.1)),
    row(tuft, random, hills ? 46 : 0, 700, 1.5),
    row(near, random, 13, 372, 0.7),
    row(near, random, 12, 730, 1.15),
  ];
  return { width: WIDTH, height: HEIGHT, body: body.join('') };
}
