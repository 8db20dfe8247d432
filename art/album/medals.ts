import { hueTone, TONES, type Tone } from '../colour';
import { iconOf } from '../emblems';
import { likeness } from '../likeness';
import { ring } from '../nature/blossoms';
import { type Drawing, disc, place, shape } from '../svg';

/** Emojis of the badge series, by id from 1. */
const SUBJECTS =
  'sun-with-face chart-increasing butterfly graduation-cap glowing-star wrapped-gift party-popper birthday-cake dress sparkling-heart four-leaf-clover seedling bouquet cookie scroll money-bag deciduous-tree house-with-garden castle handshake rainbow crossed-swords compass basket'.split(
    ' ',
  );

/** Frame colour of each level, from plain wood to gold. */
const LEVELS: Tone[] = [
  TONES.wood,
  TONES.green,
  hueTone(180),
  TONES.blue,
  TONES.purple,
  TONES.pink,
  hueTone(30),
  TONES.yellow,
];

export const badgeIcon = (id: number): Drawing =>
  iconOf({ body: likeness(SUBJECTS[(id - 1) % SUBJECTS.length], 0, 0, 100), view: [0, 0, 100, 100] }, 90);

/** A rosette that gains petals with each level, ribbons from the third, rays from the fifth and pearls from the seventh. */
export function badgeFrame(reached: number): Drawing {
  const level = Math.min(reached, LEVELS.length);
  const { light, base, dark, line } = LEVELS[level - 1];
  const petals = 7 + level;
  const tail = shape('M-11 30 H11 V74 L0 65 L-11 74Z', [base, dark], line, 2.5);
  const ray = shape('M-9 -46 L0 -61 L9 -46Z', TONES.yellow.light, TONES.yellow.line, 2);
  const body =
    (level >= 3 ? place(tail, { rotate: 28 }) + place(tail, { rotate: -28 }) : '') +
    (level >= 5 ? ring(petals, ray, 180 / petals) : '') +
    ring(petals, disc(0, -39, 16 - level / 2, [light, base], line, 2.5)) +
    disc(0, 0, 39, ['#FFFFFF', light], line, 2.5) +
    (level >= 7 ? ring(petals, disc(0, -45, 3, '#FFFFFF')) : '');
  return { width: 130, height: 130, body: place(body, { x: 65, y: 62, scale: 0.95 }) };
}
