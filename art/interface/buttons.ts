import { INK, TONES, type Tone } from '../colour';
import { type Drawing, disc, oval, rounded, stroke } from '../svg';
import { type Area, softShadow } from './panels';

/** A candy button: an outline in its tone, a darker lip below and a gloss on top. Pressed, the lip is gone. */
export function candyButton(area: Area, tone: Tone, pressed = false): Drawing {
  const { width, height } = area;
  const radius = Math.min(height / 3, area.corner - 4);
  const down = pressed ? 3 : 0;
  const lip = pressed ? 2 : Math.min(5, height * 0.09);
  const body =
    softShadow({ x: 3, y: 2, width: width - 6, height: height - 7, radius }) +
    rounded(
      { x: 3, y: 2.5 + down, width: width - 6, height: height - 8 - down, radius },
      tone.dark,
      tone.line,
      3,
    ) +
    rounded(
      { x: 4.5, y: 4 + down, width: width - 9, height: height - 11 - lip - down, radius: radius - 1.5 },
      [tone.light, tone.base, tone.base],
    ) +
    rounded(
      {
        x: 3 + radius * 0.7,
        y: 7.5 + down,
        width: width - 6 - radius * 1.4,
        height: height * 0.075,
        radius: 3,
      },
      '#fff',
      undefined,
      0,
      0.7,
    );
  return { ...area, body };
}

/** A round button with a symbol on it, in a space of 56 × 56. */
export function roundButton(tone: Tone, symbol: string): string {
  return (
    oval(28, 29.5, 26, 26, INK, 0.16) +
    disc(28, 27, 24, tone.dark, tone.line, 3) +
    disc(28, 25, 21.5, [tone.light, tone.base]) +
    stroke('M14 15.4 C21 8.4 35 8.4 42 15.4', '#fff', 4, 0.65) +
    symbol
  );
}

/** White strokes with an outline in the button's tone, round the middle of a round button. */
const SYMBOLS = {
  close: 'M20 17 L36 33 M36 17 L20 33',
  plus: 'M28 14 V36 M17 25 H39',
  minus: 'M17 25 H39',
  left: 'M33 14 L22 25 L33 36',
  right: 'M23 14 L34 25 L23 36',
  up: 'M17 30 L28 19 L39 30',
  down: 'M17 20 L28 31 L39 20',
  yes: 'M17 26 L25 34 L39 17',
  help: 'M21 19 C21 10 36 10 35 19 C34 25 28 24 28 29 M28 36 V36.5',
  alert: 'M28 13 V27 M28 36 V36.5',
  menu: 'M18 17 H38 M18 25 H38 M18 33 H38',
  play: 'M23 15 L37 25 L23 35 Z',
  pause: 'M22 16 V34 M34 16 V34',
  back: 'M26 15 L17 24 L26 33 M18 24 H34 C41 24 41 35 33 36',
  refresh: 'M38.5 28 A11 11 0 1 1 35 15.5 M40 10 V19.5 H30.5 Z',
  swap: 'M20 34 V14 M13.5 20.5 L20 14 L26.5 20.5 M36 14 V34 M29.5 27.5 L36 34 L42.5 27.5',
  search: 'M33 30 L39 36 M35 22 A9 9 0 1 1 17 22 A9 9 0 1 1 35 22',
};

export type SymbolName = keyof typeof SYMBOLS;

export function symbol(name: SymbolName, tone: Tone = TONES.pink): string {
  return stroke(SYMBOLS[name], tone.line, 11) + stroke(SYMBOLS[name], '#fff', 6);
}
