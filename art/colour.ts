/** Four shades of one colour. `line` is for outlines, the others are for fills. */
export interface Tone {
  light: string;
  base: string;
  dark: string;
  line: string;
}

export const INK = '#6B4432';
export const PAPER = '#FFF9EA';

const tone = (light: string, base: string, dark: string, line: string): Tone => ({ light, base, dark, line });

export const TONES = {
  green: tone('#C6EE8F', '#8FD05A', '#63AE3C', '#44802C'),
  yellow: tone('#FFE99A', '#FFC94D', '#F0A32B', '#B56C14'),
  pink: tone('#FFD0DB', '#FF9DB5', '#EE7393', '#B94866'),
  blue: tone('#C9EEFC', '#8AD0F2', '#58AEDC', '#33789F'),
  purple: tone('#E6D8FC', '#C3A5F0', '#A07FDB', '#6C4EA3'),
  grey: tone('#EFEAE2', '#D3CBC0', '#B2A89B', '#80766A'),
  cream: tone('#FFFBF0', '#FFEFD0', '#F0CF9A', '#B97A45'),
  wood: tone('#F8D9A2', '#E9B872', '#DDA35C', '#B97A45'),
  leaf: tone('#BDE884', '#86C956', '#5AA23C', '#3E7A2C'),
  white: tone('#FFFFFF', '#F7F1EA', '#EEE5DA', '#CFC3B8'),
};

export type ToneName = keyof typeof TONES;

/** The tones of quality 1 to 5. */
const QUALITIES: ToneName[] = ['grey', 'green', 'blue', 'purple', 'yellow'];

export function qualityTone(quality: number): Tone {
  return TONES[QUALITIES[Math.min(Math.max(Math.round(quality), 1), 5) - 1]];
}

const toSrgb = (x: number) => (x <= 0.0031308 ? 12.92 * x : 1.055 * x ** (1 / 2.4) - 0.055);
const toLinear = (x: number) => (x <= 0.04045 ? x / 12.92 : ((x + 0.055) / 1.055) ** 2.4);

/** Converts lightness, chroma and hue to a colour. The chroma is lowered if the screen cannot show it. */
export function oklch(lightness: number, chroma: number, hue: number): string {
  const angle = (hue * Math.PI) / 180;
  for (let c = chroma; c >= 0; c -= 0.005) {
    const a = c * Math.cos(angle);
    const b = c * Math.sin(angle);
    const l = (lightness + 0.3963377774 * a + 0.2158037573 * b) ** 3;
    const m = (lightness - 0.1055613458 * a - 0.0638541728 * b) ** 3;
    const s = (lightness - 0.0894841775 * a - 1.291485548 * b) ** 3;
    const rgb = [
      4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
      -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
      -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
    ];
    if (rgb.every((each) => each > -0.002 && each < 1.002)) {
      const bytes = rgb.map((each) => Math.round(255 * toSrgb(Math.min(1, Math.max(0, each)))));
      return `#${bytes.map((each) => each.toString(16).padStart(2, '0')).join('')}`;
    }
  }
  return '#888888';
}

/** The lightness, chroma and hue of a colour. */
export function toOklch(hex: string): [number, number, number] {
  const [r, g, b] = [1, 3, 5].map((at) => toLinear(Number.parseInt(hex.slice(at, at + 2), 16) / 255));
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  const lightness = 0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s;
  const alpha = 1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s;
  const beta = 0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s;
  return [lightness, Math.hypot(alpha, beta), ((Math.atan2(beta, alpha) * 180) / Math.PI + 360) % 360];
}

/** The same colour, lighter or darker. */
export function shade(hex: string, lighter: number, chromaFactor = 1): string {
  const [lightness, chroma, hue] = toOklch(hex);
  return oklch(Math.min(0.99, Math.max(0, lightness + lighter)), chroma * chromaFactor, hue);
}

/** Hues to choose from by id. They are easy to tell apart, and any two go well together. */
export const HUES = [5, 22, 48, 86, 128, 160, 205, 240, 268, 300, 335, 352];

/**
 * Returns a soft tone of a hue. All hues look equally light. Yellow and cyan have their own values, since yellow would
 * turn to ochre and cyan would be too bright. Dark yellows are more orange, since they would look olive.
 */
export function hueTone(hue: number, look: { lightness?: number; chroma?: number } = {}): Tone {
  const yellow = hue > 68 && hue < 112;
  const lightness = (look.lightness ?? 0.82) + (yellow ? 0.05 : 0);
  const chroma = look.chroma ?? ownChroma(hue);
  const warm = hue > 60 && hue < 115 ? -14 : 0;
  return {
    light: oklch(Math.min(0.96, lightness + 0.09), chroma * 0.6, hue),
    base: oklch(lightness, chroma, hue),
    dark: oklch(lightness - 0.1, chroma * 1.12, hue + warm),
    line: oklch(lightness - 0.3, chroma * 0.95, hue + warm * 1.6),
  };
}

function ownChroma(hue: number): number {
  if (hue > 68 && hue < 112) return 0.15;
  if (hue >= 112 && hue < 150) return 0.135;
  return hue > 165 && hue < 245 ? 0.085 : 0.115;
}
