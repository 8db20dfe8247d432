import { TONES } from './colour';
import { glow, oval, place, shape } from './svg';

/** Path of a heart, 96 wide and 84 high. */
export const HEART = 'M48 81 C18 60 3 44 3 27 C3 2 36 -5 48 18 C60 -5 93 2 93 27 C93 44 78 60 48 81 Z';

/** A small heart of that width round the origin. */
export function littleHeart(width: number, { light, base, line } = TONES.pink): string {
  const scale = width / 96;
  return place(shape(HEART, [light, base], line, 2 / scale), { x: -48 * scale, y: -42 * scale, scale });
}

/** A round light that fades towards its edge. */
export function halo(radius: number, colour = '#FFE48A'): string {
  const { definition, url } = glow(
    [
      [0, '#FFFFFF', 0.95],
      [0.4, colour, 0.6],
      [1, colour, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  return definition + oval(0, 0, radius, radius, url);
}

/** Beams of light from the origin. */
export function rays(radius: number): string {
  const beam = shape(`M0 0 L${-radius * 0.1} ${-radius} H${radius * 0.1} Z`, ['#FFF3B000', '#FFF8D8C0']);
  return Array.from({ length: 14 }, (_, index) => place(beam, { rotate: (index * 360) / 14 })).join('');
}
