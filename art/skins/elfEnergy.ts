/*
 * Draws the parts of a glass ball as separate pictures: halo, glass, liquid, gloss, and a version
 * with a sleeping fairy inside. The bare ball and the sleeper share the same glass markup, so a
 * change to it shows in both.
 */
import { TONES } from '../colour';
import { half } from '../compositions';
import { likeness } from '../likeness';
import { both } from '../people/draw';
import { mouth } from '../people/face';
import { person } from '../people/person';
import { caption, like, type Recipe, type SkinBook, sign, size } from '../recipes';
import { clipped, disc, glow, nested, oval, shape, stroke } from '../svg';

const { purple, wood } = TONES;
/**
 * Spread after the person in the sleeper, so that these closed eyes and small mouth replace the
 * person's own.
 */
const ASLEEP = {
  eyes: both(stroke('M145 177 C151 189 173 189 180 177', '#4A2C26', 4.5)),
  mouth: mouth('little'),
};

const halo: Recipe = () => {
  // Opacity holds at 0.8 out to 45% of the radius, 63 of 140, then fades to nothing at the rim.
  const light = glow(
    [
      [0.45, '#FFF6CF', 0.8],
      [1, '#FFF6CF', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  return { width: 280, height: 280, body: light.definition + disc(140, 140, 140, light.url) };
};

/** An empty glass ball in its golden ring, 198 wide. */
const GLASS =
  disc(99, 99, 95, ['#FFF6E0', wood.light], wood.line, 4) +
  disc(99, 99, 86, ['#F8F3FF', '#E7DDF6'], wood.base, 2);

const liquid: Recipe = () => {
  // The surface starts and ends at height 4 with the same slope, so copies side by side join
  // without a kink.
  const wave = 'M0 4 C28 -2 56 10 85 4 C114 -2 142 10 170 4 V170 H0 Z';
  const bubbles = [
    disc(52, 46, 7, '#ffffff88'),
    disc(112, 70, 5, '#ffffff88'),
    disc(76, 112, 9, '#ffffff66'),
  ];
  return {
    width: 170,
    height: 170,
    body: shape(wave, [purple.base, purple.dark, purple.line]) + bubbles.join(''),
  };
};

const sleeper: Recipe = () => {
  const theme = ['lilac', 'white', 'lilac', 'moon', 'motif'] as const;
  const fairy = half({ ...person('dreamer', '', { fairy: true, sex: 'female', theme }), ...ASLEEP });
  // The fairy and the purple tint are cut to radius 85, just inside the inner glass of 86. The two
  // pictures added after the clipping may cross the rim.
  const inside = nested(fairy, 22, 12, 154, 176) + oval(99, 99, 86, 86, purple.base, 0.2);
  const body =
    GLASS +
    clipped(inside, disc(99, 99, 85, '#000')) +
    likeness('zzz', 146, 0, 52) +
    likeness('locked', 73, 146, 52);
  return { width: 230, height: 230, view: [0, 0, 198, 198], body };
};

export default {
  glow: halo,
  glass: () => ({ width: 198, height: 198, body: GLASS }),
  liquid,
  gloss: () => ({
    width: 170,
    height: 170,
    body: stroke('M24 62 C32 40 50 24 74 19', '#fff', 9, 0.85) + oval(128, 128, 9, 7, '#fff', 0.5),
  }),
  sleeper,
  energy: like('res/itemUI/material/820001.png'),
  arrow: sign('right', 'green'),
  full: caption('补充', 'yellow'),
  awake: size(128, 44, caption('唤醒', 'yellow')),
} satisfies SkinBook;
