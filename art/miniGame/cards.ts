/*
 * Draws the faces and the back of the memory cards in one common format. Both sides put the shadow
 * first and the edge over it, so they fit on each other when a card turns over. `centred` moves
 * either side round the origin, as an animation needs.
 */
import { hueTone, TONES } from '../colour';
import { monsterEmblem } from '../emblems';
import { ring } from '../nature/blossoms';
import { type Drawing, disc, inset, nested, oval, place, rounded, shape } from '../svg';
import { sparkle } from './flowers';

/**
 * Taller than the edge, which ends at y = 138, because the shadow reaches down to 142.
 */
const CARD = { width: 100, height: 143 };
const EDGE = { x: 2, y: 2, width: 96, height: 136, radius: 14 };
const SHADOW = rounded({ ...EDGE, y: 6 }, '#5B3A29', undefined, 0, 0.25);

/** The monster of each face from 1, and the hue of its ground. */
export const FACES = [
  [1700001, 5],
  [1700008, 135],
  [1700010, 235],
  [1700006, 92],
  [1700029, 335],
  [1700016, 55],
  [1700032, 190],
  [1700015, 295],
] as const;

export function cardFace(id: number): Drawing {
  // Faces count from 1, so 1 to 8 are valid; any other number finds no entry and throws here.
  const [monster, hue] = FACES[id - 1];
  const tone = hueTone(hue);
  return {
    ...CARD,
    body:
      SHADOW +
      rounded(EDGE, '#FFFFFF', tone.line, 3) +
      rounded(inset(EDGE, 6), ['#FFFFFF', tone.light, tone.base]) +
      sparkle(22, 22, 0.6) +
      sparkle(79, 119, 0.5) +
      nested({ ...monsterEmblem(monster), width: 96, height: 96 }, 2, 22),
  };
}

export function cardBack(): Drawing {
  const { purple, yellow } = TONES;
  // One petal pointing up from 0, 0, which `ring` repeats round the centre.
  const petal = shape(
    'M0 -5 C-14 -12 -10 -28 0 -31 C10 -28 14 -12 0 -5 Z',
    ['#FFFFFF', yellow.light],
    yellow.line,
    1.6,
  );
  // Symmetrical about 50, 70, the middle of the edge.
  const corners = [22, 78].flatMap((x) => [24, 116].map((y) => sparkle(x, y, 0.5)));
  return {
    ...CARD,
    body:
      SHADOW +
      rounded(EDGE, [purple.base, purple.dark], purple.line, 3) +
      rounded(inset(EDGE, 7), 'none', yellow.light, 2.4) +
      oval(50, 70, 35, 35, '#FFFFFF', 0.22) +
      place(ring(6, petal) + disc(0, 0, 8, [yellow.light, yellow.dark], yellow.line, 1.6), { x: 50, y: 70 }) +
      corners.join(''),
  };
}

/** A card round the point 0, 0. */
export const centred = (card: Drawing) => nested(card, -CARD.width / 2, -CARD.height / 2);
