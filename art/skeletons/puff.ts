import { disc } from '../svg';
import { clip, keys } from './clips';
import { cut, type Puppet } from './Puppet';

const DURATION = 24;
/** Where each small cloud drifts to, and how large it grows. */
const CLOUDS = [
  { x: -30, y: -6, size: 0.8 },
  { x: 28, y: -4, size: 0.9 },
  { x: -12, y: -14, size: 1.1 },
  { x: 14, y: -12, size: 0.7 },
];

/** The dust that somebody leaves behind who takes off. */
export function puff(folder: string): Puppet {
  const path = `${folder}/cloud.png`;
  const cloud = disc(-8, 3, 9, '#FFFDF4') + disc(8, 3, 9, '#FFFDF4') + disc(0, -3, 11, '#FFFFFF');
  const { drawing, x, y } = cut(cloud, [0, 0], 1.4);
  const names = CLOUDS.map((_, index) => `cloud${index}`);
  const drift = CLOUDS.map((to) =>
    keys(
      { frame: 0, scaleX: 0.3, scaleY: 0.3 },
      { frame: DURATION, x: to.x, y: to.y, scaleX: to.size, scaleY: to.size },
    ),
  );
  const fade = [
    { frame: 0, alpha: 0.85 },
    { frame: 8, alpha: 0.7 },
    { frame: DURATION, alpha: 0 },
  ];
  return {
    bones: names.map((name) => ({ name })),
    slots: names.map((name) => ({ name, bone: name })),
    skins: { default: Object.fromEntries(names.map((name) => [name, { path, x, y }])) },
    animations: [
      clip('play', DURATION, Object.fromEntries(names.map((name, index) => [name, drift[index]])), {
        slots: Object.fromEntries(names.map((name) => [name, fade])),
      }),
    ],
    pictures: { [path]: drawing },
  };
}
