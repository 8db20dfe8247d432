import type { TimbreName } from './timbres';

export interface Note {
  timbre: TimbreName;
  /** In semitones; 60 is the middle C. */
  pitch: number;
  /** When it begins and how long it is held, in seconds. */
  at: number;
  length: number;
  gain?: number;
  /** Semitones that it slides while it is held. */
  glide?: number;
  /** From -1, the left, to 1. */
  pan?: number;
}

/** What is to be heard, as a drawing is what is to be seen. */
export interface Score {
  notes: Note[];
  /** The share of the echo, from 0 to 1. */
  room: number;
  /** Decibels below full scale: of a loop its mean, of any other sound its loudest moment. */
  loudness: number;
  /** The seconds after which it begins again. Without them it ends when it has died away. */
  loop?: number;
}

/** Music stays behind what happens, and the more often a thing happens, the softer it is. */
export const LOUDNESS = { music: -27, tap: -23, chore: -22, effect: -20, voice: -21 };

/** Pitches one after the other, `step` seconds apart. */
export function run(timbre: TimbreName, pitches: number[], step: number, manner: Partial<Note> = {}): Note[] {
  const { at = 0, length = step } = manner;
  return pitches.map((pitch, i) => ({ ...manner, timbre, pitch, length, at: at + i * step }));
}
