/*
 * Builds short sound effects as scores, out of runs of notes on one instrument each. Three helpers
 * merge the runs of a sound into one list and set its room and loudness: `tap` has the least echo,
 * `chore` more, and `effect` the most. The table then gives each sound its name.
 */
import { LOUDNESS, type Note, run, type Score } from '#engine/synth/Score';

/**
 * Merging does not put the runs one after the other: each keeps its own times, and those without
 * `at` start together. A run that should follow another needs an `at` that fits. In `fertilizer`,
 * four shaker notes 0.11 apart take 0.44, which is where the bell begins.
 */
const tap = (...notes: Note[][]): Score => ({ notes: notes.flat(), room: 0.12, loudness: LOUDNESS.tap });

/** Sound of a task that a player repeats for many flowers in a row. */
const chore = (...notes: Note[][]): Score => ({ notes: notes.flat(), room: 0.2, loudness: LOUDNESS.chore });

/**
 * A step of 0 makes a chord, as with the two notes of the music box in `rareItem`.
 */
export const effect = (...notes: Note[][]): Score => ({
  notes: notes.flat(),
  room: 0.3,
  loudness: LOUDNESS.effect,
});

/** Sound effects, by the names that are passed to `getSoundUrl` and to the `sound` of buttons. */
export const EFFECTS: Record<string, Score> = {
  normal: tap(run('wood', [79], 0.04), run('drop', [72], 0.04, { glide: 3, gain: 0.6 })),
  sure: tap(run('marimba', [76, 81], 0.07)),
  error: tap(run('marimba', [69, 64], 0.08)),
  bubble: tap(run('drop', [67], 0.08, { glide: 14 })),
  coin: chore(run('bell', [88, 96, 91, 96], 0.055), run('shaker', [108, 108], 0.055, { gain: 0.4 })),
  water: chore(
    run('wind', [98], 0.5, { glide: -4, gain: 0.3 }),
    run('drop', [79, 86, 76, 83, 88, 78, 84, 74], 0.075, { length: 0.05, glide: 8 }),
  ),
  fertilizer: chore(
    run('shaker', [98, 95, 98, 93], 0.11),
    run('bell', [84, 91], 0.09, { at: 0.44, gain: 0.3 }),
  ),
  getProduct: chore(run('drop', [64], 0.06, { glide: 12 }), run('marimba', [76, 79, 84], 0.06, { at: 0.06 })),
  rareItem: effect(
    run('bell', [84, 88, 91, 95, 98, 100], 0.06),
    run('musicBox', [72, 79], 0, { length: 0.3 }),
  ),
  extend: effect(
    run('harp', [60, 62, 64, 67, 69, 72, 74, 76, 79], 0.055),
    run('bell', [84, 88, 91], 0.03, { at: 0.52, length: 0.4, gain: 0.7 }),
  ),
  battleSuc: effect(
    run('horn', [67, 72, 76, 74, 77], 0.14, { length: 0.1 }),
    run('horn', [64, 72, 79], 0, { at: 0.74, length: 0.7, gain: 0.6 }),
    run('bass', [43, 48], 0.74, { gain: 0.35 }),
    run('bell', [84, 88, 91, 96], 0.08, { at: 0.8, gain: 0.4 }),
  ),
  battleFail: effect(
    run('reed', [76, 74, 71], 0.28),
    run('reed', [69], 0.7, { at: 0.84 }),
    run('harp', [57, 60, 64], 0.06, { at: 0.84, gain: 0.5 }),
  ),
};
