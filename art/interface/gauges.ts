import { TONES, type Tone } from '../colour';
import { type Drawing, disc, oval, rounded, shape, stroke } from '../svg';

/** An empty jar with a wooden lid. Its inside begins at 18, 11 and is 56 × 77 large. */
export function jar(): Drawing {
  const { wood } = TONES;
  const glass =
    'M24 12 H68 C70 22 76 26 76 36 V76 C76 86 70 92 60 92 H32 C22 92 16 86 16 76 V36 C16 26 22 22 24 12 Z';
  const body =
    oval(46, 92, 30, 5, '#6B4432', 0.16) +
    shape(glass, ['#FFFFFF', '#E6F6FC'], '#7FB4CC', 2.6) +
    rounded({ x: 20, y: 2, width: 52, height: 13, radius: 5 }, [wood.light, wood.base], wood.line, 2.6) +
    rounded({ x: 1.5, y: 89, width: 89, height: 24, radius: 11 }, '#FFF6E0', wood.line, 2.4);
  return { width: 92, height: 116, body };
}

/** Content of a full jar: its whole inside, from the lid down. */
export function filling({ light, base, dark }: Tone): Drawing {
  const path =
    'M6.5 5.5 H49.5 C51.5 13 56 16 56 25 V65 C56 70 54 74 50 77 H6 C2 74 0 70 0 65 V25 C0 16 4.5 13 6.5 5.5 Z';
  const drops = disc(18, 28, 3, '#ffffffaa') + disc(38, 44, 2.4, '#ffffffaa') + disc(22, 60, 2, '#ffffffaa');
  return {
    width: 56,
    height: 77,
    body: shape(path, [light, base, dark]) + stroke('M8 25 V62', '#fff', 3, 0.55) + drops,
  };
}

/** The ring round an energy orb, the light in it, and the gloss over both. */
export const orbRing = (): string =>
  disc(17.5, 17.5, 15.6, '#FFF6E0', TONES.wood.line, 2.2) + disc(17.5, 17.5, 13.4, '#E7DDF6');
export const orbLight = (): string =>
  disc(14, 14, 13, [TONES.purple.light, TONES.purple.base, TONES.purple.dark]);
export const orbGloss = (): string =>
  stroke('M6 10 C8 6 12 4 15 4', '#fff', 3, 0.9) + oval(20, 21, 2.4, 1.8, '#fff', 0.7);
