// Ways to put figures, things and scenes into a picture, for the rules in `paths/`.
import { qualityTone, TONES, type Tone, type ToneName } from './colour';
import { plate } from './interface/plate';
import { captionText, textWidth } from './lettering';
import { likeness } from './likeness';
import { role } from './people/cast';
import { assemble, type Parts } from './people/slots';
import { type SceneName, scene } from './scenes';
import { clipped, type Drawing, disc, gradient, nested, rounded } from './svg';
import { fieldsOf } from './tables';

/**
 * Has the same 2:3 ratio as the 500 × 750 of `figure`, so the body is scaled evenly by 1.25.
 * Change both together.
 */
const FIGURE = [0, -40, 400, 600] as const;
const HALF = [24, -26, 352, 402] as const;

export const figure = (parts: Parts): Drawing => ({
  width: 500,
  height: 750,
  view: FIGURE,
  body: assemble(parts),
});

/**
 * The height follows from the ratio of `HALF`, so a width of 420 gives 480.
 */
export const half = (parts: Parts, width = 420): Drawing => ({
  width,
  height: Math.round((width * HALF[3]) / HALF[2]),
  view: HALF,
  body: assemble(parts),
});

/** A role on a card in the colours of its quality. */
export function card(id: number, width: number, height: number): Drawing {
  // An id without a row counts as quality 2, which is green.
  const tone = qualityTone(fieldsOf('characterId', id)?.quality ?? 2);
  const ground = gradient(['#FFFFFF', tone.light, tone.base]);
  const shape = (fill: string) => `<rect width="${width}" height="${height}" rx="18" fill="${fill}"/>`;
  // The figure stands on the lower edge and leaves 8% free above. It may be wider than the card:
  // at 300 × 400 it is 368 high and 322 wide, so it starts at x -11 and the clip cuts both sides.
  const size = height * 0.92;
  const person = nested(
    half(role(id), 352),
    (width - (size * HALF[2]) / HALF[3]) / 2,
    height - size,
    (size * HALF[2]) / HALF[3],
    size,
  );
  const lights = [0.2, 0.5, 0.8].map((x, index) =>
    disc(width * x, height * (0.16 + index * 0.07), 9 - index * 2, '#ffffffaa'),
  );
  return {
    width,
    height,
    body: ground.definition + clipped(shape(ground.url) + lights.join('') + person, shape('#000')),
  };
}

export const plated = (subject: string, tone: Tone, size = 84, turn = 0): Drawing => ({
  width: size,
  height: size,
  view: [0, 0, 100, 100],
  body: plate(subject, tone, turn),
});

export function words(text: string, tone: ToneName, size: number): Drawing {
  const width = Math.ceil(textWidth(text, size, 1.5) + size * 0.5);
  return {
    width,
    height: Math.ceil(size * 1.35),
    body: captionText(text, width / 2, size * 0.98, size, TONES[tone]),
  };
}

/**
 * Takes the larger of the two scales, so that the scene covers the whole picture. A scene of 400 ×
 * 200 shown at 280 × 170 is scaled by 0.85 to 340 × 170 and loses 30 on the left and right. Extra
 * height is lost at the top only, which keeps the ground. `more` is in the picture's own
 * coordinates and is not scaled.
 */
export function view(kind: SceneName, seed: string, width: number, height: number, more = ''): Drawing {
  const wide = scene(kind, seed);
  const scale = Math.max(width / wide.width, height / wide.height);
  const shown = nested(
    wide,
    (width - wide.width * scale) / 2,
    height - wide.height * scale,
    wide.width * scale,
    wide.height * scale,
  );
  return { width, height, body: shown + more };
}

/** A small garden scene with an illustration in front. */
export function vignette(seed: string, subject: string): Drawing {
  const place = view('garden', seed, 280, 170, likeness(subject, 95, 50, 90));
  // A line of 6 at an inset of 3 reaches exactly to the picture's edge. It is added after
  // clipping, so the clip does not cut into it.
  const frame = rounded({ x: 3, y: 3, width: 274, height: 164, radius: 20 }, 'none', '#FFFFFF', 6);
  return { ...place, body: clipped(place.body, '<rect width="280" height="170" rx="22"/>') + frame };
}
