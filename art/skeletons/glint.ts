import { glow, oval, round, shape } from '../svg';
import { clip, keys } from './clips';
import { cut, type Puppet } from './Puppet';

const DURATION = 72;
/** Where the twinkles are, when they shine, and how large. */
const TWINKLES = [
  { x: -44, y: -22, at: 0, size: 0.8 },
  { x: 40, y: -34, at: 18, size: 1 },
  { x: 48, y: 22, at: 36, size: 0.7 },
  { x: -36, y: 30, at: 54, size: 0.9 },
];

/** The quiet light behind something that waits to be picked. */
export function glint(folder: string): Puppet {
  const light = glow(
    [
      [0, '#FFFFFF', 0.95],
      [0.45, '#FFF3B0', 0.7],
      [1, '#FFE48A', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const star = 'M0 -13 C2 -3 3 -2 13 0 C3 2 2 3 0 13 C-2 3 -3 2 -13 0 C-3 -2 -2 -3 0 -13 Z';
  const halo = cut(light.definition + oval(0, 0, 62, 62, light.url), [0, 0], 1);
  const twinkle = cut(shape(star, ['#FFFFFF', '#FFEFA0'], '#F2BE4A', 1.4), [0, 0], 1.4);
  const names = TWINKLES.map((_, index) => `twinkle${index}`);
  const pictures = { halo: `${folder}/halo.png`, twinkle: `${folder}/twinkle.png` };
  const show = ({ x, y }: typeof halo, path: string) => ({ path, x, y });
  const blink = (at: number) =>
    [0, 12, 24, 36, 48, 60, DURATION].map((frame) => {
      const phase = ((frame - at + DURATION) % DURATION) / DURATION;
      return { frame, alpha: round(Math.max(0, Math.sin(phase * 2 * Math.PI))) };
    });
  return {
    bones: [{ name: 'halo' }, ...names.map((name, index) => ({ name, ...at(index) }))],
    slots: ['halo', ...names].map((name) => ({ name, bone: name })),
    skins: {
      default: {
        halo: show(halo, pictures.halo),
        ...Object.fromEntries(names.map((name) => [name, show(twinkle, pictures.twinkle)])),
      },
    },
    animations: [
      clip(
        'play',
        DURATION,
        {
          halo: keys({ frame: 0 }, { frame: DURATION / 2, scaleX: 1.14, scaleY: 1.14 }, { frame: DURATION }),
        },
        { slots: Object.fromEntries(names.map((name, index) => [name, blink(TWINKLES[index].at)])) },
      ),
    ],
    pictures: { [pictures.halo]: halo.drawing, [pictures.twinkle]: twinkle.drawing },
  };
}

function at(index: number) {
  const { x, y, size } = TWINKLES[index];
  return { x, y, scaleX: size, scaleY: size };
}
