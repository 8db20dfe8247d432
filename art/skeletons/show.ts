import type { PoseKey } from '../../src/engine/skeleton/SkeletonData';
import { monsterEmblem } from '../emblems';
import { emoji } from '../emoji';
import { inSuit } from '../people/cast';
import { assemble } from '../people/slots';
import { clip, keys, swing } from './clips';
import { cut, type Puppet } from './Puppet';

const SCENE = { width: 1624, height: 750 };
const HERO_SUIT = 2100150;
const FOE = 1700025;

/** How the hero and the foe act in each part of the opening show: they meet, fight and make up. */
const ACTS: { hero: PoseKey[]; foe: PoseKey[]; light: PoseKey[]; lit: boolean }[] = [
  {
    hero: keys({ frame: 0, x: -900 }, { frame: 90, x: -900 }),
    foe: keys(
      { frame: 0, y: -500 },
      { frame: 24 },
      { frame: 40, y: -90 },
      { frame: 54 },
      { frame: 70, y: -60 },
      { frame: 90 },
    ),
    light: keys({ frame: 0 }),
    lit: false,
  },
  {
    hero: keys({ frame: 0, x: -700, y: -200 }, { frame: 40 }, { frame: 60, y: -30 }, { frame: 90 }),
    foe: swing(90, {}, { rotation: 6 }, { rotation: -6 }, {}),
    light: keys({ frame: 0 }),
    lit: false,
  },
  {
    hero: keys(
      { frame: 0 },
      { frame: 20, x: -40 },
      { frame: 30, x: 160, rotation: 10 },
      { frame: 60 },
      { frame: 90 },
    ),
    foe: keys(
      { frame: 0 },
      { frame: 32 },
      { frame: 40, x: 120, rotation: 16 },
      { frame: 70, x: 60 },
      { frame: 90 },
    ),
    light: keys(
      { frame: 0, scaleX: 0.2, scaleY: 0.2 },
      { frame: 30, scaleX: 0.4, scaleY: 0.4 },
      { frame: 46, scaleX: 2, scaleY: 2 },
      { frame: 90, scaleX: 2.6, scaleY: 2.6 },
    ),
    lit: true,
  },
  {
    hero: keys({ frame: 0 }, { frame: 24, y: -70 }, { frame: 40 }, { frame: 60, y: -50 }, { frame: 90 }),
    foe: keys({ frame: 0 }, { frame: 30, y: -60 }, { frame: 46 }, { frame: 66, y: -40 }, { frame: 90 }),
    light: keys(
      { frame: 0, scaleX: 0.4, scaleY: 0.4 },
      { frame: 40, scaleX: 1.2, scaleY: 1.2 },
      { frame: 90, scaleX: 1.4, scaleY: 1.4 },
    ),
    lit: true,
  },
];

/** A part of the opening show, from 1, for the whole stage round its middle. */
export function openingShow(folder: string, part: number): Puppet {
  const act = ACTS[(Math.max(1, part) - 1) % ACTS.length];
  const actors = {
    hero: cut(assemble(inSuit(HERO_SUIT, 'female')), [200, 550], 0.9),
    foe: cut(monsterEmblem(FOE).body, [120, 214], 1.6),
    light: cut(emoji('sparkles', 0, 0, 200), [100, 100], 1),
  };
  const puppet: Puppet = {
    bones: [
      { name: 'hero', x: -300, y: 290 },
      { name: 'foe', x: 280, y: 290 },
      { name: 'light', x: 120, y: 60 },
    ],
    slots: [{ name: 'scene', bone: '' }, ...Object.keys(actors).map((name) => ({ name, bone: name }))],
    skins: {
      default: {
        scene: {
          path: `res/bg/animateMovie/${part < 4 ? 3 : 1}.png`,
          x: -SCENE.width / 2,
          y: -SCENE.height / 2,
        },
      },
    },
    animations: [],
    pictures: {},
  };
  for (const [name, { drawing, x, y }] of Object.entries(actors)) {
    const path = `${folder}/${name}.png`;
    puppet.pictures[path] = drawing;
    puppet.skins['default'][name] = { path, x, y };
  }
  const glow = act.lit
    ? [
        { frame: 0, alpha: 0 },
        { frame: 28, alpha: 0 },
        { frame: 44, alpha: 1 },
        { frame: 90, alpha: 0 },
      ]
    : [{ frame: 0, alpha: 0 }];
  puppet.animations.push(
    clip('play', 90, { hero: act.hero, foe: act.foe, light: act.light }, { slots: { light: glow } }),
  );
  return puppet;
}
