import type { Tone } from '../colour';
import { likeness } from '../likeness';
import { disc, sticker } from '../svg';

/** A round plate with an illustration, for powers and elements, in a space of 100 × 100. */
export function plate(subject: string, tone: Tone, turn = 0): string {
  return (
    disc(50, 51, 45, tone.dark, tone.line, 4) +
    disc(50, 49, 41, [tone.light, tone.base]) +
    disc(50, 49, 37, 'none', '#ffffff99', 2.5) +
    (subject && sticker(likeness(subject, 22, 20, 56, turn), 100, 100, 1.2))
  );
}
