import { qualityTone, TONES } from '../colour';
import { inScene } from '../compositions';
import type { PathRule } from '../draw';
import { iconOf } from '../emblems';
import { emoji } from '../emoji';
import { blossom, species } from '../nature/blossoms';
import { pooled } from '../subjects';
import { type Drawing, disc, place, rounded } from '../svg';
import { nameOf } from '../tables';

function inFrame(id: number): Drawing {
  const flowers = blossom(species(id, nameOf('manageBuildingId', id)));
  const body =
    rounded(
      { x: 5, y: 5, width: 110, height: 110, radius: 22 },
      [TONES.wood.light, TONES.wood.base],
      TONES.wood.line,
      3,
    ) +
    rounded({ x: 15, y: 15, width: 90, height: 90, radius: 14 }, ['#FFFFFF', '#EEF9DC'], TONES.wood.line, 2) +
    place(flowers, { x: 60, y: 60, scale: 0.78 });
  return { width: 120, height: 120, body };
}

const badgeGround = (level: number): Drawing => {
  const tone = qualityTone(level + 1);
  const petal = disc(0, -38, 20, [tone.light, tone.base], tone.line, 3);
  const petals = Array.from({ length: 8 }, (_, index) => place(petal, { rotate: index * 45 })).join('');
  return {
    width: 130,
    height: 130,
    body: place(petals + disc(0, 0, 42, ['#fff', tone.light], tone.line, 3), { x: 65, y: 65 }),
  };
};

export default [
  [/^res\/itemIcon\/flowerWiki\/(\d+)\.png$/, (id) => inFrame(+id)],
  [/^res\/collection\/cg\/icon\/(\d+)\.png$/, (id) => inScene(id, 240, 150)],
  [/^res\/collection\/cg\/(\d+)\/.+\.png$/, (id) => inScene(id, 1000, 600)],
  [/^res\/collection\/badge\/lv(\d+)\.png$/, (level) => badgeGround(+level)],
  [
    /^res\/collection\/badge\/(\d+)\.png$/,
    (id) => iconOf({ body: emoji(pooled('badges', +id).emoji, 0, 0, 100), view: [0, 0, 100, 100] }, 90),
  ],
] satisfies PathRule[];
