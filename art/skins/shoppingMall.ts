/*
 * Draws a street of shops: the shop fronts, two exchange counters and the ground they stand on.
 * `front` and `counter` take what differs between shops and return a recipe, which draws only when
 * it is called. The street builds its layers from small helpers. Its lanes and sown plants draw
 * from one seeded random source, so the order of those calls decides where everything lies.
 */
import { SeededRandom } from '#rules/random';
import { hueTone, TONES, type Tone, type ToneName } from '../colour';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import { decoration } from '../places/decoration';
import { grass, leafTree, shrub, smallFlower } from '../places/growth';
import { part, WOOD } from '../places/wood';
import type { Recipe, SkinBook } from '../recipes';
import { DAY, HEIGHT, WIDTH } from '../scenes';
import { disc, oval, place, rounded, shape, sticker, stroke } from '../svg';

/**
 * All three outlines share the lower edge from 34 to 266 at y 108, so `front` can swap them
 * without moving the walls or the awning.
 */
const ROOFS = {
  gable: 'M150 6 C128 6 56 54 20 92 C16 102 24 108 34 108 H266 C276 108 284 102 280 92 C244 54 172 6 150 6 Z',
  dome: 'M150 8 C70 8 24 52 20 96 C20 104 26 108 34 108 H266 C274 108 280 104 280 96 C276 52 230 8 150 8 Z',
  flat: 'M66 18 H234 C246 18 250 24 254 34 L280 94 C282 104 276 108 266 108 H34 C24 108 18 104 20 94 L46 34 C50 24 54 18 66 18 Z',
};
const STRIPES = 8;

function awning(tone: Tone): string {
  // 252 / 8 gives stripes 31.5 wide, from x 24 to 276. Each ends in a round scallop that reaches
  // down to about 149, just clear of the window at 156.
  const width = 252 / STRIPES;
  return Array.from({ length: STRIPES }, (_, index) =>
    part(
      `M${24 + index * width} 112 h${width} v24 c0 18 ${-width} 18 ${-width} 0 Z`,
      tone,
      index % 2 ? ['#FFFFFF', '#FFF6E6'] : undefined,
    ),
  ).join('');
}

/** A shop with its name on the roof and two of its wares in the window. */
const front =
  (name: string, toneName: ToneName, roof: keyof typeof ROOFS, wares: [string, string]): Recipe =>
  () => {
    const tone = TONES[toneName];
    // Later parts cover earlier ones, so the order runs from the shadow to the name board. Both
    // wares stand on the same line, 168 + 66 = 184 + 50 = 234, right above the sill at 236. A new
    // size needs a new y to keep them there.
    const body =
      oval(150, 274, 144, 14, '#7A4A32', 0.2) +
      part('M38 272 V100 H262 V272 Z', TONES.cream) +
      rounded({ x: 52, y: 156, width: 130, height: 84, radius: 12 }, ['#EAFBFF', '#BFE8F7'], WOOD.line, 3) +
      likeness(wares[0], 58, 168, 66) +
      likeness(wares[1], 126, 184, 50) +
      part('M46 236 h142 l-6 16 h-130 Z', WOOD) +
      part('M196 272 V192 C196 156 250 156 250 192 V272 Z', tone) +
      disc(223, 196, 12, '#FFF6C8', tone.line, 2.4) +
      disc(239, 230, 3.6, '#FFD257', '#B56C14', 1.2) +
      part('M30 268 h240 v10 h-240 Z', WOOD) +
      awning(tone) +
      part(ROOFS[roof], tone, [tone.light, tone.base, tone.dark], 3) +
      rounded({ x: 66, y: 50, width: 168, height: 50, radius: 18 }, ['#FFFBF0', '#FFEBC9'], WOOD.line, 3.4) +
      lettering(name, 150, 86, { size: 32, maxWidth: 150 });
    return { width: 300, height: 290, body };
  };

const counter =
  (name: string, toneName: ToneName, subject: string): Recipe =>
  () => {
    const tone = TONES[toneName];
    // The subject is centred: 65 + 190 + 65 = 320. The sticker is given the size of the whole
    // picture, so 320 and 380 have to agree with the size returned below.
    const body =
      rounded({ x: 6, y: 6, width: 308, height: 368, radius: 36 }, [tone.light, tone.base], tone.line, 5) +
      rounded({ x: 24, y: 24, width: 272, height: 256, radius: 26 }, ['#FFFFFF', '#FFF6E0'], '#FFFFFF', 4) +
      sticker(likeness(subject, 65, 56, 190), 320, 380, 3) +
      captionText(name, 160, 342, 44, tone, 280);
    return { width: 320, height: 380, body };
  };

function lane(top: number, random: SeededRandom): string {
  // The band runs 10 past both sides of the picture, which keeps its side outlines out of sight.
  let body = shape(`M-10 ${top} H${WIDTH + 10} v70 H-10 Z`, ['#F8E6C2', '#EDD0A0'], '#D3A86E', 4);
  // A spot's middle lies 14 to 58 below the top and its half height is 6, so it stays inside the
  // band of 70. Each spot takes two numbers from the shared random source.
  for (let x = 10; x < WIDTH; x += 46)
    body += oval(x, top + random.between(14, 58), random.between(11, 18), 6, '#FFF8E6', 0.8);
  return body;
}

/**
 * The point x, y is the foot of the post, and everything else rises from it to 156 above.
 */
const lamp = (x: number, y: number) =>
  place(
    oval(0, 0, 18, 6, '#5E8F3C', 0.35) +
      stroke('M0 0 V-110', WOOD.line, 7) +
      oval(0, -126, 30, 30, '#FFF6C0', 0.5) +
      shape('M-14 -140 h28 l-5 30 h-18 Z', ['#FFF6C8', '#FFE08A'], WOOD.line) +
      part('M-20 -140 L0 -156 L20 -140 Z', WOOD),
    { x, y },
  );

const PINK = hueTone(352);

/** The ground under the shops. The sky is the background of the screen. */
const street: Recipe = () => {
  // The fixed seed gives the same street at every drawing. One more or one fewer draw shifts all
  // that is drawn after it.
  const random = new SeededRandom('street');
  const lawn = `M-10 250 Q300 196 700 236 T${WIDTH + 10} 220 V${HEIGHT} H-10 Z`;
  // Every second tree is pink, beginning with the second. Trees and hedges go by their index alone
  // and take nothing from the random source.
  const trees = (y: number, scale: number, xs: number[]) =>
    xs.map((x, index) => place(leafTree(index % 2 ? PINK : TONES.leaf, index % 3 === 0), { x, y, scale }));
  // Shrubs 3, 8, 13, 18 and 23 are pink. The y steps through 0, 5 and 10, so that the hedge does
  // not look ruled.
  const hedge = (y: number, scale: number) =>
    Array.from({ length: 24 }, (_, index) =>
      place(shrub(index % 5 === 3 ? PINK : TONES.leaf), { x: index * 72, y: y + (index % 3) * 5, scale }),
    );
  const sown = (top: number, foot: number) =>
    Array.from({ length: 60 }, () => {
      // A flower takes one draw more than grass, so changing the share of grass also moves the
      // plants that follow.
      const body = random.next() < 0.5 ? grass('#7DBE50') : smallFlower(random.pick(DAY.flowers!));
      return place(body, {
        x: random.between(0, WIDTH),
        y: random.between(top, foot),
        scale: random.between(0.9, 1.5),
      });
    });
  // This is the order of painting, from back to front, and also the order of the random draws.
  // Plants are sown from 326 to 366 and from 462 to 680, which keeps their feet off the lanes at
  // 378 to 448 and 688 to 758. The lamps come after the lanes, on whose upper edges they stand.
  const body = [
    shape(lawn, ['#D3F0A8', '#A2D674']),
    ...trees(296, 0.85, [30, 290, 480, 700, 900, 1095, 1290, 1500]),
    ...hedge(318, 1.2),
    ...sown(326, 366),
    lane(378, random),
    ...sown(462, 680),
    ...trees(640, 1.25, [70, 1420, 1565]),
    ...hedge(668, 1.35),
    lane(688, random),
    ...[695, 1095].map((x) => lamp(x, 384)),
    ...[535, 935, 1320].map((x) => lamp(x, 694)),
    // A fountain in the place of the clothes shop, which opens later and then covers it.
    place(decoration(0, '喷泉'), { x: 240, y: 512, scale: 0.95 }),
  ];
  return { width: WIDTH, height: HEIGHT, body: body.join('') };
};

export default {
  'unpack/street': street,
  btnPlantShop: front('种植商店', 'green', 'gable', ['potted-plant', 'tulip']),
  btnClothShop: front('服装商店', 'pink', 'dome', ['dress', 'womans-hat']),
  btnFairyShop: front('Fayen商城', 'purple', 'flat', ['crystal-ball', 'gem-stone']),
  btnFriendshipShop: front('友情商店', 'yellow', 'dome', ['teddy-bear', 'heart-with-ribbon']),
  btnTreeShop: front('神树商店', 'blue', 'flat', ['deciduous-tree', 'glowing-star']),
  btnActivityShop: front('活动商店', 'wood', 'gable', ['construction', 'hammer']),
  btnItemExchange: counter('道具兑换', 'yellow', 'wrapped-gift'),
  btnClothExchange: counter('服装兑换', 'pink', 'dress'),
} satisfies SkinBook;
