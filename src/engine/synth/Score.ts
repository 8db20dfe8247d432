import type { TimbreName } from './timbres';

export interface Note {
  timbre: TimbreName;
  /** Pitch in semitones; 60 is the middle C. */
  pitch: number;
  /** Start in seconds. */
  at: number;
  /** Length in seconds. */
  length: number;
  gain?: number;
  /** Number of semitones by which the pitch slides during the note. */
  glide?: number;
  /** Position between the left speaker (-1) and the right one (1). */
  pan?: number;
}

/** A sound or a piece of music, described by its notes. */
export interface Score {
  notes: Note[];
  /** Volume of the reverb, from 0 to 1. */
  room: number;
  /**
   * Loudness in decibels, relative to the maximum. For a loop, this is the average; for other sounds, it is the
   * loudness of the loudest moment.
   */
  loudness: number;
  /** Length of a loop in seconds. Without it, the sound plays once, until its last note has faded out. */
  loop?: number;
}

/** Loudness by kind of sound. Music is quieter than effects, and frequent effects are quieter than rare ones. */
export const LOUDNESS = { music: -27, tap: -23, chore: -22, effect: -20, voice: -21 };

/** Returns notes that follow each other every `step` seconds. */
export function run(timbre: TimbreName, pitches: number[], step: number, manner: Partial<Note> = {}): Note[] {
  const { at = 0, length = step } = manner;
  return pitches.map((pitch, i) => ({ ...manner, timbre, pitch, length, at: at + i * step }));
}
