import { LOUDNESS, type Note, type Score } from '#engine/synth/Score';
import type { TimbreName } from '#engine/synth/timbres';
import { SeededRandom } from '#rules/random';

const SCALES = {
  major: [0, 2, 4, 5, 7, 9, 11],
  lydian: [0, 2, 4, 6, 7, 9, 11],
  dorian: [0, 2, 3, 5, 7, 9, 10],
  minor: [0, 2, 3, 5, 7, 8, 10],
};

/**
 * Music is written with one sign for each eighth note: a number begins a note, `-` holds it, and `.` is a rest. In a
 * melody, the number is a step of the scale, an octave higher with `'` and lower with `,`.
 */
export interface Tune {
  /** Pitch of the first step of the scale. */
  key: number;
  scale: keyof typeof SCALES;
  /** Quarter notes in a minute. */
  tempo: number;
  /** Bars with `|` between them. Each bar has the steps of its chords, a colon and its melody. */
  verse: string;
  bridge: string;
  /** Instruments: `lead` plays the melody, and `answer` repeats the verse. */
  lead: TimbreName;
  answer: TimbreName;
  band: Band;
}

/** The accompaniment, which is the same in every bar. */
export interface Band {
  timbre: TimbreName;
  /** Digits are the notes of the chord, counted from the lowest. Several digits together sound at the same time. */
  figure: string;
  /** Digits are steps above the chord's root: 1 is the root, 5 the fifth. */
  bass: string;
  /** 1 is the drum, 2 the shaker, 3 the wood block. */
  beat?: string;
}

interface Bar {
  /** Root of the chord for each eighth note, as a step of the scale from 0. */
  chords: number[];
  melody: string[];
}

const OCTAVE = 12;
/** Lowest pitch of each part. Chords stay within the octave above it, so that their notes move little. */
const FLOOR = { bass: 40, figure: 53, strings: 55 };
const GAIN = { melody: 1, figure: 0.3, bass: 0.42, strings: 0.13 };
const DRUMS: Record<string, Omit<Note, 'at'>> = {
  1: { timbre: 'drum', pitch: 50, length: 0.4, glide: -7, gain: 0.5 },
  2: { timbre: 'shaker', pitch: 105, length: 0.2, gain: 0.16, pan: 0.5 },
  3: { timbre: 'wood', pitch: 79, length: 0.2, gain: 0.24, pan: -0.4 },
};
/** Makes the music less mechanical: seconds by which a note may be late, and share by which it may be softer. */
const HAND = { late: 0.012, soft: 0.16 };
const OFF_BEAT = 0.86;
const ROOM = 0.5;

/**
 * Builds the whole piece: the verse, the verse on another instrument with strings, the bridge, and the verse on both
 * instruments. Then the melody pauses for a while, so that the music does not become tiring.
 */
export function arrange(tune: Tune): Score {
  const { lead, answer } = tune;
  const [verse, bridge] = [tune.verse, tune.bridge].map((text) => barsOf(text, tune.band));
  const form = [
    ...verse.map((bar) => ({ bar, leads: [lead], isFull: false })),
    ...verse.map((bar) => ({ bar, leads: [answer], isFull: true })),
    ...bridge.map((bar) => ({ bar, leads: [lead], isFull: true })),
    ...verse.map((bar) => ({ bar, leads: [lead, answer], isFull: true })),
    ...verse.slice(0, verse.length / 2).map((bar) => ({ bar, leads: [], isFull: true })),
  ];
  const eighth = 30 / tune.tempo;
  const eighths = verse[0].melody.length;
  const hand = new SeededRandom(tune.verse);
  const notes = form.flatMap(({ bar, leads, isFull }, number) =>
    [...melody(tune, bar, leads), ...accompaniment(tune, bar), ...(isFull ? strings(tune, bar) : [])].map(
      ({ at, length, gain = 1, ...note }): Note => ({
        ...note,
        at: (number * eighths + at) * eighth + hand.between(0, HAND.late),
        length: length * eighth,
        gain: gain * (at % 2 ? OFF_BEAT : 1) * (1 - hand.between(0, HAND.soft)),
      }),
    ),
  );
  return { notes, room: ROOM, loudness: LOUDNESS.music, loop: form.length * eighths * eighth };
}

const signsOf = (line: string) => line.trim().split(/\s+/);

function barsOf(text: string, { figure }: Band): Bar[] {
  return text.split('|').map((bar) => {
    const [steps, melody] = bar.split(':').map(signsOf);
    if (melody.length !== signsOf(figure).length) throw new Error(`"${bar.trim()}" does not fill its bar.`);
    return {
      melody,
      chords: melody.map((_, i) => +steps[Math.floor((i * steps.length) / melody.length)] - 1),
    };
  });
}

// ---- the parts of one bar, timed in eighths

function beginnings(signs: string[]): { sign: string; at: number; length: number }[] {
  return signs.flatMap((sign, at) => {
    let length = 1;
    while (signs[at + length] === '-') length++;
    return /\d/.test(sign) ? [{ sign, at, length }] : [];
  });
}

function pitchOf({ key, scale }: Tune, step: number): number {
  const steps = SCALES[scale];
  return key + steps[step % steps.length] + OCTAVE * Math.floor(step / steps.length);
}

const foldedOver = (floor: number, pitch: number) => floor + ((pitch - floor) % OCTAVE);

const chordOver = (floor: number, tune: Tune, step: number) =>
  [0, 2, 4].map((above) => foldedOver(floor, pitchOf(tune, step + above))).sort((a, b) => a - b);

function melody(tune: Tune, bar: Bar, leads: TimbreName[]): Note[] {
  const gain = GAIN.melody / Math.sqrt(leads.length);
  return beginnings(bar.melody).flatMap(({ sign, at, length }) => {
    const octaves = Number(sign.endsWith("'")) - Number(sign.endsWith(','));
    const pitch = pitchOf(tune, Number(sign[0]) - 1) + OCTAVE * octaves;
    return leads.map((timbre, i) => ({ timbre, pitch, at, length, gain, pan: i ? -0.2 : 0.12 }));
  });
}

function accompaniment(tune: Tune, { chords }: Bar): Note[] {
  const { timbre, figure, bass, beat = '' } = tune.band;
  const figures = beginnings(signsOf(figure)).flatMap(({ sign, at, length }) => {
    const chord = chordOver(FLOOR.figure, tune, chords[at]);
    const pitches = [...chord, ...chord.map((pitch) => pitch + OCTAVE)];
    const gain = GAIN.figure / Math.sqrt(sign.length);
    return [...sign].map(
      (digit): Note => ({ timbre, pitch: pitches[+digit - 1], at, length, gain, pan: -0.4 }),
    );
  });
  const basses = beginnings(signsOf(bass)).map(({ sign, at, length }): Note => {
    // The first bass note of a new chord is its root.
    const above = at > 0 && chords[at] !== chords[at - 1] ? 0 : Number(sign) - 1;
    const pitch = foldedOver(FLOOR.bass, pitchOf(tune, chords[at] + above));
    return { timbre: 'bass', pitch, at, length, gain: GAIN.bass };
  });
  const drums = beginnings(signsOf(beat)).map(({ sign, at }) => ({ ...DRUMS[sign], at }));
  return [...figures, ...basses, ...drums];
}

function strings(tune: Tune, { chords }: Bar): Note[] {
  const changes = chords.map((step, i) => (step === chords[i - 1] ? '-' : String(step)));
  return beginnings(changes).flatMap(({ at, length }) =>
    chordOver(FLOOR.strings, tune, chords[at]).map(
      (pitch, i): Note => ({ timbre: 'strings', pitch, at, length, gain: GAIN.strings, pan: 0.6 * (i - 1) }),
    ),
  );
}
