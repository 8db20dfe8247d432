/*
 * Draws two backgrounds, an alcove, a pennant, a selection card and tilted stamps, and names them
 * beside stock buttons and bars. Shapes are painted from back to front, so the order in which the
 * strings are joined decides what covers what. The temple's arches, columns, clouds and floor
 * joints are derived from one list of bay positions, so they move together.
 */
import { TONES, type ToneName } from '../colour';
import { lettering } from '../lettering';
import { likeness } from '../likeness';
import { bar, barBack, icon, type Recipe, round, type SkinBook } from '../recipes';
import { cloud, HEIGHT, scene, WIDTH } from '../scenes';
import { disc, oval, place, rounded, shape, stroke } from '../svg';

const { cream, pink, purple, wood, yellow } = TONES;

/**
 * The two purple ovals differ by 4 in height, which gives the platform a visible edge.
 */
const alcove: Recipe = () => ({
  width: 282,
  height: 581,
  body:
    rounded({ x: 2, y: 2, width: 278, height: 577, radius: 26 }, [wood.light, wood.base], wood.line, 3) +
    rounded({ x: 12, y: 12, width: 258, height: 557, radius: 18 }, cream.light, cream.dark, 2) +
    shape('M24 476 V150 C24 -16 258 -16 258 150 V476 Z', ['#E4F4FD', '#FBEAF3', '#FFF6E0'], cream.dark, 3) +
    shape('M118 26 H178 L250 452 H46 Z', '#ffffff70') +
    oval(142, 454, 98, 18, purple.base) +
    oval(142, 450, 98, 16, purple.light),
});

/**
 * Drawn in a fixed view of 60 by 210, whatever size is asked for, so the path needs no arithmetic.
 */
const pennant: Recipe = ({ width = 60, height = 210 }) => ({
  width,
  height,
  view: [0, 0, 60, 210],
  body:
    shape('M4 6 H56 V204 L30 186 L4 204 Z', [pink.base, pink.dark], pink.line, 3) +
    rounded({ x: 1, y: 2, width: 58, height: 9, radius: 4 }, yellow.base, yellow.line, 2),
});

const chosen: Recipe = () => ({
  width: 135,
  height: 160,
  body: rounded(
    { x: 3, y: 3, width: 129, height: 152, radius: 18 },
    ['#FFFDF0', yellow.light],
    yellow.dark,
    5,
  ),
});

const stamp =
  (text: string, tone: ToneName): Recipe =>
  () => {
    const { dark, line } = TONES[tone];
    // Drawn around the origin so that the tilt turns it about its own middle. Tilted by 6 degrees
    // it reaches about 81 sideways and 37 up or down, which fits the 172 by 80 picture.
    const mark =
      rounded({ x: -76, y: -27, width: 152, height: 54, radius: 14 }, '#ffffffcc', dark, 4) +
      rounded({ x: -69, y: -20, width: 138, height: 40, radius: 9 }, 'none', dark, 1.5) +
      lettering(text, 0, 11, { size: 30, fill: line });
    return { width: 172, height: 80, body: place(mark, { x: 86, y: 40, rotate: -6 }) };
  };

/** A room with bunting of cloth, and the tailor's things on the floor. */
const hut: Recipe = () => {
  const cloths = [pink, yellow, TONES.blue, TONES.green, purple];
  // Colours repeat after five cloths. The last one starts at 620 + 16 * 76 = 1836 and ends at
  // 1900.
  const bunting = Array.from({ length: 17 }, (_, index) => {
    const { light, base, dark } = cloths[index % cloths.length];
    return place(shape('M0 0 H64 L32 52 Z', [light, base], dark, 2), { x: 620 + index * 76, y: 4 });
  });
  const room = scene('room', 'tailor');
  const things =
    likeness('yarn', 566, 610, 84) + likeness('thread', 160, 640, 76) + likeness('basket', 1496, 590, 110);
  // The room's size is kept and its body comes first, so the string, cloths and things lie over
  // it.
  return { ...room, body: room.body + stroke(`M600 4 H${WIDTH}`, wood.line, 3) + bunting.join('') + things };
};

const MARBLE = ['#FFFFFF', '#F1E9FB'];
const MARBLE_LINE = '#C9B6E6';
/**
 * Height at which the wall meets the floor; columns and joints are measured from it.
 */
const FLOOR = 560;
/**
 * Distance between neighbouring columns, and the width of one arch.
 */
const BAY = 330;

/**
 * Built around x = 0 and then moved. The foot runs from 542 to 574 and so covers the line where
 * wall and floor meet.
 */
const column = (x: number) =>
  place(
    rounded({ x: -30, y: 60, width: 60, height: FLOOR - 60, radius: 4 }, MARBLE, MARBLE_LINE, 3) +
      stroke(`M-14 170 V${FLOOR - 30} M0 170 V${FLOOR - 30} M14 170 V${FLOOR - 30}`, MARBLE_LINE, 3, 0.6) +
      rounded({ x: -44, y: 130, width: 88, height: 24, radius: 12 }, yellow.light, yellow.dark, 3) +
      rounded({ x: -46, y: FLOOR - 18, width: 92, height: 32, radius: 8 }, MARBLE, MARBLE_LINE, 3) +
      likeness('cherry-blossom', -22, 118, 44),
    { x },
  );

/** A hall of white arches above the clouds, with a platform for the figure. */
const temple: Recipe = () => {
  // Gives -62, 268, 598 and so on. The bay from 268 to 598 has its middle at 433, where the
  // platform stands.
  const bays = [-1, 0, 1, 2, 3, 4].map((index) => 268 + index * BAY);
  // Outlines the wall above an opening, not the opening itself: the curve from x + 30 to x + 300
  // is its lower edge, so the sky stays visible below.
  const arches = bays.map(
    (x) => `M${x} 0 V140 H${x + 30} C${x + 30} 10 ${x + 300} 10 ${x + 300} 140 H${x + BAY} V0 Z`,
  );
  // Joints lean away from 433 in proportion to their distance, which gives the floor depth: the
  // one at 268 ends near 210, the one at 598 near 656.
  const joints = bays.map((x) => `M${x} ${FLOOR} L${x + (x - 433) * 0.35} ${HEIGHT}`);
  const body =
    shape(`M0 0 H${WIDTH} V${FLOOR} H0 Z`, ['#BFD8FA', '#F3DDF3', '#FFF3DC']) +
    bays.map((x, index) => cloud(x + 150, 250 + (index % 3) * 90, 1.3, 0.8)).join('') +
    shape(`M0 ${FLOOR} H${WIDTH} V${HEIGHT} H0 Z`, ['#F4ECFC', '#DCCBF3']) +
    stroke(
      `M0 ${FLOOR} H${WIDTH} M0 615 H${WIDTH} M0 688 H${WIDTH} ${joints.join(' ')}`,
      MARBLE_LINE,
      3,
      0.7,
    ) +
    shape(arches.join(' '), MARBLE, MARBLE_LINE, 3) +
    bays.map((x) => column(x) + disc(x + BAY / 2, 22, 9, yellow.base, yellow.line)).join('') +
    oval(433, 672, 196, 46, purple.dark) +
    oval(433, 658, 196, 46, '#FFFFFF') +
    oval(433, 658, 172, 37, yellow.light) +
    oval(433, 658, 164, 33, purple.light);
  return { width: WIDTH, height: HEIGHT, body };
};

export default {
  alcove,
  pennant,
  chosen,
  left: round('left', 'yellow'),
  right: round('right', 'yellow'),
  lock: icon('locked'),
  has: round('yes', 'green'),
  bar: bar('green'),
  barBack: barBack(),
  completed: stamp('已完成', 'pink'),
  owned: stamp('已拥有', 'green'),
  'unpack/bg': hut,
  'unpack/bg1': temple,
} satisfies SkinBook;
