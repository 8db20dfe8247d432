import type { Note } from './Score';

/** Samples per second. A higher rate would only help instruments with higher tones than these. */
export const RATE = 24000;

/**
 * One tone of an instrument. `ratio` is its frequency as a multiple of the pitch, and `gain` its volume. `decay` is the
 * time in seconds in which the volume falls to a third. Without `decay`, the volume stays the same.
 */
type Overtone = [ratio: number, gain: number, decay?: number];

interface Timbre {
  /** Seconds in which a note reaches its full volume. */
  attack: number;
  /** Seconds in which a note fades after its end. */
  release: number;
  overtones: Overtone[];
  /** Volume and decay of a noise at the pitch, like the breath in a flute. */
  breath?: [gain: number, decay?: number];
  /** Depth of the vibrato, in semitones. */
  vibrato?: number;
}

// biome-ignore format: a table, one instrument a row
const TIMBRES = {
  piano: { attack: 0.006, release: 0.35, overtones: [[1, 0.6, 1.2], [1.002, 0.4, 0.7], [2.002, 0.36, 0.6], [3.005, 0.14, 0.35], [4.012, 0.06, 0.2]] },
  harp: { attack: 0.004, release: 0.9, overtones: [[1, 1, 0.6], [2, 0.4, 0.3], [3, 0.16, 0.18], [4, 0.07, 0.1], [5, 0.03, 0.06]] },
  zither: { attack: 0.003, release: 0.6, vibrato: 0.16, overtones: [[1, 0.9, 0.8], [2, 0.5, 0.5], [3, 0.34, 0.3], [4, 0.16, 0.2], [6, 0.07, 0.1]] },
  pluck: { attack: 0.004, release: 0.15, overtones: [[1, 1.2, 0.2], [2, 0.6, 0.11], [3, 0.3, 0.07], [4, 0.12, 0.04]] },
  marimba: { attack: 0.003, release: 0.3, overtones: [[1, 1.4, 0.28], [4, 0.3, 0.05], [9.8, 0.06, 0.015]] },
  musicBox: { attack: 0.003, release: 0.6, overtones: [[1, 1, 0.65], [2, 0.14, 0.35], [4, 0.12, 0.14], [6.3, 0.04, 0.04]] },
  bell: { attack: 0.003, release: 0.6, overtones: [[1, 1, 0.35], [2.76, 0.16, 0.12], [5.4, 0.04, 0.05]] },
  flute: { attack: 0.05, release: 0.14, vibrato: 0.12, breath: [0.04, 0.15], overtones: [[1, 0.62, 4], [2, 0.14, 3], [3, 0.05, 2]] },
  reed: { attack: 0.035, release: 0.1, vibrato: 0.07, overtones: [[1, 0.58, 3], [2, 0.06, 2], [3, 0.2, 2], [5, 0.05, 1]] },
  horn: { attack: 0.03, release: 0.12, vibrato: 0.06, overtones: [[1, 0.55, 2], [2, 0.3, 1.2], [3, 0.15, 0.8], [4, 0.06, 0.5]] },
  strings: { attack: 0.45, release: 0.7, overtones: [[0.998, 0.2], [1.001, 0.45], [1.997, 0.14], [2.004, 0.09], [3.003, 0.07], [3.995, 0.03]] },
  bass: { attack: 0.012, release: 0.15, overtones: [[1, 1, 1.1], [2, 0.45, 0.6], [3, 0.16, 0.3]] },
  drum: { attack: 0.004, release: 0.08, breath: [0.15, 0.02], overtones: [[1, 1.4, 0.08], [1.6, 0.3, 0.04]] },
  shaker: { attack: 0.008, release: 0.04, breath: [1, 0.03], overtones: [] },
  wood: { attack: 0.002, release: 0.05, overtones: [[1, 1, 0.028], [2.4, 0.25, 0.012]] },
  drop: { attack: 0.004, release: 0.04, overtones: [[1, 1, 0.05], [2, 0.08, 0.03]] },
  wind: { attack: 0.09, release: 0.16, breath: [1], overtones: [] },
  coo: { attack: 0.02, release: 0.05, vibrato: 0.2, overtones: [[1, 1, 0.5], [2, 0.2, 0.3], [3, 0.05, 0.2]] },
  hum: { attack: 0.02, release: 0.05, vibrato: 0.2, overtones: [[1, 0.8, 0.5], [2, 0.55, 0.3], [3, 0.3, 0.2], [4, 0.1, 0.15]] },
} satisfies Record<string, Timbre>;

export type TimbreName = keyof typeof TIMBRES;

const VIBRATO_HERTZ = 5.2;
/** Seconds until the vibrato of a note has its full depth. */
const VIBRATO_AFTER = 0.35;
/**
 * Limit on the frequency of an overtone, as a part of the sample rate. A higher overtone would be heard as a wrong,
 * lower tone (aliasing).
 */
const HIGHEST = 0.45;
/** Width of the noise filter. With a smaller value, the noise sounds more like a whistle. */
const BREATH_WIDTH = 0.6;
const TURN = 2 * Math.PI;

const hertzOf = (pitch: number) => 440 * 2 ** ((pitch - 69) / 12);
const fadeOf = (decay = Number.POSITIVE_INFINITY) => Math.exp(-1 / (decay * RATE));
const eased = (share: number) => (share >= 1 ? 1 : share * share * (3 - 2 * share));

/** Returns the length of a note in seconds, with its fade at the end. */
export const lengthOf = ({ timbre, length }: Note) => length + TIMBRES[timbre].release;

/** Returns the samples of one note. The first and the last ones are silent. */
export function play(note: Note): Float32Array {
  const { timbre, pitch, length, glide = 0 } = note;
  const { attack, release, overtones, breath, vibrato = 0 }: Timbre = TIMBRES[timbre];
  const samples = new Float32Array(Math.ceil(lengthOf(note) * RATE));
  const steps = new Float64Array(samples.length).fill((TURN * hertzOf(pitch)) / RATE);
  for (let i = 0; (glide || vibrato) && i < steps.length; i++) {
    const time = i / RATE;
    const sway = vibrato * eased(time / VIBRATO_AFTER) * Math.sin(TURN * VIBRATO_HERTZ * time);
    steps[i] *= 2 ** ((glide * Math.min(1, time / length) + sway) / 12);
  }
  const top = hertzOf(pitch + Math.max(0, glide));
  for (const overtone of overtones) if (top * overtone[0] < HIGHEST * RATE) addTone(samples, steps, overtone);
  if (breath) addNoise(samples, steps, breath[0], breath[1]);
  const { length: count } = samples;
  for (let i = 0; i < attack * RATE && i < count; i++) samples[i] *= eased(i / RATE / attack);
  for (let i = 0; i < release * RATE && i < count; i++) samples[count - 1 - i] *= eased(i / RATE / release);
  return samples;
}

/**
 * One period of a sine wave. A table is faster than `Math.sin`, which a piece of music would call millions of times.
 */
const SINE = Float32Array.from({ length: 2 ** 14 }, (_, i) => Math.sin((TURN * i) / 2 ** 14));

/** Adds one overtone. `steps` holds the phase change of the base tone for each sample, in radians. */
function addTone(samples: Float32Array, steps: Float64Array, [ratio, gain, decay]: Overtone): void {
  const fade = fadeOf(decay);
  const scale = (ratio * SINE.length) / TURN;
  for (let i = 0, place = 0, level = gain; i < samples.length; i++, level *= fade) {
    samples[i] += level * SINE[place & (SINE.length - 1)];
    place += steps[i] * scale;
  }
}

/**
 * Returns a function that gives random samples from -1 to 1. They are always the same ones, so that a sound never
 * changes.
 */
function noise(): () => number {
  let state = 1;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) | 0;
    return state / 2 ** 31;
  };
}

/**
 * Adds noise at the pitch of a note. One filter keeps the tones near the pitch, and another one removes the highest of
 * them.
 */
function addNoise(samples: Float32Array, steps: Float64Array, gain: number, decay?: number): void {
  const next = noise();
  const fade = fadeOf(decay);
  for (let i = 0, low = 0, band = 0, soft = 0, level = gain; i < samples.length; i++, level *= fade) {
    const tuning = Math.min(steps[i], 1);
    low += tuning * band;
    band += tuning * (next() - low - BREATH_WIDTH * band);
    soft += tuning * (band - soft);
    samples[i] += (level * soft) / Math.sqrt(tuning);
  }
}
