import { hueTone, TONES, type Tone } from '../colour';
import type { PathRule } from '../draw';
import { iconOf } from '../emblems';
import { emoji } from '../emoji';
import { chatBubble } from '../interface/panels';
import { pooled } from '../subjects';
import type { Drawing } from '../svg';

/** Bubbles whose names contain a colour. */
const NAMED_TONES: Record<string, Tone> = { 300101: TONES.pink, 300102: TONES.white, 300202: TONES.yellow };

function face(id: string): Drawing {
  const subject = pooled('faces', Number(id) || id).emoji;
  return iconOf({ body: emoji(subject, 0, 0, 100), view: [0, 0, 100, 100] });
}

/**
 * The speech bubbles of the chat: a plain one, and others with an ornament in a corner that is not stretched. They are
 * drawn at their smallest width, since edges blur when a picture is made narrower.
 */
function talk(id: string): Drawing {
  const area = { width: 100, height: 55, corner: 22 };
  if (id === 'default') return chatBubble(area, TONES.cream, '');
  const ornament = pooled('badges', Number(id) || id);
  return chatBubble(
    area,
    NAMED_TONES[id] ?? hueTone((Number(id) * 61) % 360),
    emoji(ornament.emoji, 81, 0, 19, ornament.turn),
  );
}

export default [
  [/^res\/chat\/emoji\/(.+)\.png$/, (id) => face(id)],
  [/^res\/chat\/bubbles\/(.+)\.png$/, talk],
] satisfies PathRule[];
