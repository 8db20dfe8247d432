/*
 * Holds the background music as data: keys, tempos, instruments, and melodies written as bars of
 * text. `scoreOf` picks a tune by the name or number in a music path and passes it to `arrange`,
 * which makes the score. Several tunes share a band, so a change to a band is heard in each tune
 * that uses it. Each bar of a melody has as many entries as its band's patterns, six or eight, and
 * a new tune has to keep to that too. In both, a dash holds the note before it and a dot is a
 * rest.
 */
import type { Band, Tune } from './arrange';

/**
 * Pitches in semitones, paired with the names by position, so both lists must stay in the same
 * order. C and D are taken from the higher octave, 72 and 74 instead of 60 and 62. This keeps the
 * keys between 63 and 74, less than an octave apart, where the lower values would put tunes in C
 * and D beneath all others.
 */
const [C, D, E_FLAT, E, F, G, A, B_FLAT] = [72, 74, 63, 64, 65, 67, 69, 70];

/**
 * The figure climbs from 1 to 5 and stops at 2 on the way back, so the next bar continues to 1
 * without striking it twice. `rain` and `peach` copy this band and replace one field, `figure` or
 * `beat`. Their other fields follow any change made here.
 */
const FLOWING: Band = { timbre: 'harp', figure: '1 2 3 4 5 4 3 2', bass: '1 - - - 1 - - -' };
/**
 * Five notes are spread over the eight entries, where `FLOWING` strikes on each of them. Like that
 * band it has no `beat`, so the slow pieces `dusk` and story 1 go without one.
 */
const QUIET: Band = { timbre: 'piano', figure: '1 - 3 2 4 - 2 -', bass: '1 - - - 1 - - -' };
/**
 * The bass moves from 1 to 5 at the fifth entry, halfway through the bar, and rests just before
 * each change. `home` is played with this band, and the sound test limits its peak and its loudest
 * and softest stretches, so a fuller pattern here can make that test fail.
 */
const STROLL: Band = {
  timbre: 'harp',
  figure: '1 3 2 3 1 3 2 3',
  bass: '1 - - . 5 - - .',
  beat: '. . 2 . . . 2 2',
};
/**
 * Digits without a space between them are one entry: `123` is three notes struck together. These
 * chords come at entries 3, 6 and 8 and the bass notes at 1, 4, 5 and 7, so the two never strike
 * at once, while the beat fills all eight entries.
 */
const DANCE: Band = {
  timbre: 'pluck',
  figure: '. . 123 . . 123 . 123',
  bass: '1 - . 1 5 - 1 .',
  beat: '1 2 3 2 1 2 3 2',
};
/**
 * The pairs `13` at entries 1, 4 and 7 divide the bar into 3 + 3 + 2 entries, against a bass that
 * starts its second half at entry 5. The groups have to add up to eight, or the figure no longer
 * fits the melody of `fight`.
 */
const CHASE: Band = {
  timbre: 'pluck',
  figure: '13 2 3 13 2 3 13 2',
  bass: '1 . 1 1 1 . 5 1',
  beat: '1 2 3 1 1 2 3 2',
};
/**
 * Bass notes are followed by rests instead of dashes, so they are short, as are many notes in the
 * melody of story 2. The bass strikes at entries 1 and 5 and the chords at 3 and 7. The beat at
 * entry 4 falls where both are silent.
 */
const TIPTOE: Band = {
  timbre: 'pluck',
  figure: '. . 123 . . . 123 2',
  bass: '1 . . . 5 . . .',
  beat: '1 . . 2 . . 3 .',
};
/**
 * Six entries make three pairs: the bass begins the first, and a held chord begins each of the
 * other two. The bass rests in the last entry, which separates it from the first note of the next
 * bar.
 */
const WALTZ: Band = { timbre: 'piano', figure: '. . 123 - 123 -', bass: '1 - - - - .' };
/**
 * A shorter form of the wave in `FLOWING`: up to 4 and back to 2, so that the 1 of the next bar
 * completes it. One bass note is held through the whole bar. Being six entries long, it cannot
 * replace an eight-entry band without rewriting the melody.
 */
const RIPPLES: Band = { timbre: 'harp', figure: '1 2 3 4 3 2', bass: '1 - - - - -' };

/** Music of scenes and maps, by the names that are passed to `getBgmUrl`. */
// biome-ignore format: the settings of a piece are in one line, as above sheet music
export const SCENE_TUNES: Record<string, Tune> = {
  login: {
    key: G, scale: 'major', tempo: 92, lead: 'musicBox', answer: 'flute', band: RIPPLES,
    verse: `1: 5 - - 1' 3' - | 5: 2' - - 1' 7 - | 6: 1' - 6 - 3 - | 3: 5 - - - . . |
            4: 4 - - 6 1' - | 1: 3' - - 2' 1' - | 5: 2' - 5 - 7 - | 1: 1' - - - . .`,
    bridge: `6: 3' - - 2' 1' - | 3: 7 - - 5 3 - | 4: 6 - 1' - 4' - | 1: 3' - - - . . |
             2: 2' - - 3' 4' - | 6: 3' - 1' - 6 - | 4: 4 - 6 - 1' - | 5: 2' - - - . .`,
  },
  home: {
    key: F, scale: 'major', tempo: 92, lead: 'flute', answer: 'musicBox', band: STROLL,
    verse: `1: 3 - 5 - 1' 6 5 - | 6: 6 - 5 3 - - . 1 | 4: 4 - 6 - 1' 7 6 - | 5: 5 - - 3 2 - . . |
            1: 3 - 5 - 1' 2' 3' - | 6: 1' - 7 6 - - 5 3 | 2 5: 4 - 6 4 2 - 5 - | 1: 1 - - - - - . .`,
    bridge: `4: 6 - - 1' 1' - 7 6 | 3: 5 - - 3 5 - . . | 2: 4 - - 6 6 - 5 4 | 1: 3 - - 1 3 - . . |
             4: 6 - - 1' 4' - 3' 1' | 3 6: 7 - 5 - 1' - 6 - | 2: 4 - 3 - 2 - 6 - | 5: 5 - - - . . 1 2`,
  },
  fight: {
    key: E, scale: 'minor', tempo: 138, lead: 'horn', answer: 'marimba', band: CHASE,
    verse: `1: 1 - . 1 5 - 4 5 | 6: 6 - - 5 3 - 1 - | 7: 2 - . 2 7 - 6 7 | 1: 1' - - 7 5 - . . |
            1: 1 - . 1 5 - 1' 2' | 6: 3' - - 2' 1' - 6 - | 4 5: 4 - 6 1' 2' - 7 - | 1: 1' - - - - . . .`,
    bridge: `6: 1' - - 6 - - 3' - | 7: 2' - - 7 - - 4 - | 3: 5 - 7 - 3' - 2' 7 | 1: 1' - - 5 - - . . |
             4: 4 - - 6 - - 1' - | 6: 3' - - 1' - - 6 - | 7: 7 - 2' - 4' - 3' 2' | 5: 2' - 7 - 5 . 3 2`,
  },
  family: {
    key: E_FLAT, scale: 'major', tempo: 104, lead: 'reed', answer: 'piano', band: WALTZ,
    verse: `1: 3 - 3 4 5 - | 1: 1' - - - 5 - | 4: 6 - 6 7 1' - | 1: 5 - - - . . |
            2: 4 - 4 5 6 - | 1: 5 - 3 - 1 - | 5: 2 - 5 - - 4 | 1: 3 - - - . .`,
    bridge: `6: 6 - 1' - 3' - | 3: 3' - - 2' 7 - | 4: 1' - - 7 6 - | 1: 5 - - - . . |
             4: 6 - 4 - 1' - | 1: 1' - 5 - 3 - | 2: 2 - 4 - 6 - | 5: 5 - - - . .`,
  },
  party: {
    key: C, scale: 'major', tempo: 120, lead: 'marimba', answer: 'reed', band: DANCE,
    verse: `1: 3 3 . 5 . 3 1 . | 4: 4 4 . 6 . 4 1 . | 5: 2 . 5 . 5 4 3 2 | 1: 3 - 1 - 5, - . . |
            1: 3 3 . 5 . 3 1' . | 4: 6 6 . 1' . 6 4 . | 2 5: 2 4 6 . 5 . 7, . | 1: 1 - . 5, 1 . . .`,
    bridge: `6: 6, - 1 3 - 3 2 1 | 3: 7, - 3 5 - - . . | 4: 6 - 4 1 - 1 2 4 | 1: 3 - 5 3 - - . . |
             2: 2 - 4 6 - 6 5 4 | 6: 3 - 1 6, - - . . | 4: 4 4 . 4 6 6 . 6 | 5: 5 . 2 . 5, . 1 2`,
  },
  lake: {
    key: A, scale: 'major', tempo: 84, lead: 'flute', answer: 'piano', band: RIPPLES,
    verse: `1: 3 - - - 2 3 | 6: 1 - - - 6, - | 4: 1 - 4 - 6 - | 5: 5 - - - . . |
            6: 6 - - - 5 6 | 3: 5 - - - 3 - | 4: 4 - 1 - 2 - | 1: 1 - - - . .`,
    bridge: `4: 6 - - 7 1' - | 5: 7 - - 6 5 - | 3: 5 - - 6 7 - | 6: 6 - 3 - . . |
             2: 4 - - 5 6 - | 1: 5 - - 3 1 - | 4: 6, - 1 - 4 - | 5: 2 - - - . .`,
  },
  garden: {
    key: B_FLAT, scale: 'major', tempo: 104, lead: 'piano', answer: 'flute', band: STROLL,
    verse: `1: 1 - 1 2 3 - 5 - | 5: 5 - 2 - 2 - . . | 6: 1 - 1 2 3 - 6 - | 3: 5 - 3 - 3 - . . |
            4: 6 - 5 4 1' - 6 - | 1: 5 - 4 3 1 - 3 - | 2 5: 2 - 6, - 7, - 2 - | 1: 1 - - - . . . .`,
    bridge: `2: . 2 4 6 2' - 6 - | 5: 7 - 6 5 2 - . . | 1: . 1 3 5 1' - 5 - | 4: 6 - 5 4 1 - . . |
             2: . 2 4 6 2' - 1' - | 3 6: 7 - 5 - 6 - 3 - | 4: 4 - 6 - 4 - 1 - | 5: 2 - - - . . 5, -`,
  },
  ruins: {
    key: E, scale: 'dorian', tempo: 80, lead: 'zither', answer: 'flute', band: FLOWING,
    verse: `1: 5 - - - 1' - 7 5 | 4: 6 - - - 4 - . . | 1: 5 - - 4 3 - 1 - | 7: 2 - - - - - . . |
            3: 3 - - - 7 - 6 5 | 4: 4 - - - 1' - 6 - | 7: 7 - - 4 2 - 4 - | 1: 1 - - - - - . .`,
    bridge: `3: 7 - - 1' 3' - 7 - | 7: 2' - - - 7 - . . | 4: 6 - - 7 1' - 6 - | 1: 5 - - - - - . . |
             3: 5 - 7 - 3' - 2' - | 4: 1' - - - 6 - 4 - | 5: 5 - - - 7 - 5 - | 5: 2 - - - - - . .`,
  },
  dusk: {
    key: E_FLAT, scale: 'major', tempo: 76, lead: 'horn', answer: 'harp', band: QUIET,
    verse: `4: 6 - - - 1' - 6 5 | 1: 3 - - - 5 - . . | 2: 4 - - - 6 - 4 3 | 6: 1 - - - 3 - . . |
            4: 6 - - - 1' - 2' 1' | 3 6: 7 - 5 - 6 - 3 - | 2 5: 4 - - 3 2 - 5 - | 1: 3 - - - - - . .`,
    bridge: `6: . . 3 6 1' - 7 6 | 3: 7 - - - 5 - . . | 4: . . 1 4 6 - 5 4 | 1: 5 - - - 3 - . . |
             2: 2 - 4 - 6 - 2' - | 6: 1' - - 7 6 - 3 - | 5: 2 - - - 5 - 7 - | 1: 1' - - - . . 5 -`,
  },
  fairy: {
    key: C, scale: 'lydian', tempo: 108, lead: 'bell', answer: 'flute', band: RIPPLES,
    verse: `1: 1 3 5 - 7 5 | 2: 6 - 4 - 2 - | 1: 1 3 5 - 1' 7 | 2: 6 - - - . . |
            3: 7 5 3 - 5 7 | 6: 1' - 6 - 3 - | 2: 2 4 6 - 4 2 | 1: 3 - - - . .`,
    bridge: `5: 5 - - 6 7 - | 2: 6 - - 4 2 - | 3: 3 - - 4 5 - | 7: 4 - 2 - 7, - |
             6: 1 - 3 - 6 - | 3: 5 - - 3 7 - | 2: 6 - 2' - 6 4 | 2: 2 - - - . .`,
  },
  rain: {
    key: G, scale: 'minor', tempo: 80, lead: 'piano', answer: 'musicBox', band: { ...FLOWING, figure: '1 4 3 4 2 4 3 4' },
    verse: `1: 5 - 5 - 5 4 3 - | 6: 3 - - - 1 - . . | 3: 7 - 7 - 7 6 5 - | 7: 4 - - - 2 - . . |
            4: 6 - 1' - 1' 7 6 - | 1: 5 - - 3 1 - 3 - | 6 7: 3 - 1 - 2 - 7, - | 1: 1 - - - - - . .`,
    bridge: `6: . 6 1' 6 3' - 1' - | 7: 2' - - 1' 7 - . . | 5: . 5 7 5 2' - 7 - | 1: 1' - - 7 5 - . . |
             4: 4 - 6 - 1' - 6 - | 3: 7 - 5 - 3 - 5 - | 6: 6 - - 5 3 - 1 - | 5: 2 - - - - - . .`,
  },
  snow: {
    key: D, scale: 'minor', tempo: 96, lead: 'musicBox', answer: 'reed', band: WALTZ,
    verse: `1: 5 - 1 - 3 - | 5: 2 - - - 5, - | 6: 1 - 3 - 6 - | 3: 5 - - - . . |
            4: 6 - 4 - 1 - | 1: 3 - - 4 5 - | 7: 4 - 2 - 7, - | 1: 1 - - - . .`,
    bridge: `3: 3 - - 5 7 - | 7: 7 - - 6 4 - | 4: 4 - - 6 1' - | 1: 5 - - - . . |
             6: 6 - - 5 3 - | 4: 4 - - 3 1 - | 5: 2 - 5 - 7, - | 5: 2 - - - . .`,
  },
  peach: {
    key: G, scale: 'major', tempo: 84, lead: 'zither', answer: 'flute', band: { ...FLOWING, beat: '. . . . . . 3 .' },
    verse: `1: 5 - - 6 1' - 6 5 | 6: 3 - 2 3 6, - . . | 2: 2 - - 3 6 - 5 3 | 5: 2 - - - 5, - . . |
            6: 6, - 1 2 3 - 6 - | 4: 1' - 2' 1' 6 - 5 6 | 5: 5 - 3 2 2 - 3 2 | 1: 1 - - - - - . .`,
    bridge: `6: 6 - - 1' 3' - 2' 1' | 3: 3' - - 2' 5 - . . | 4: 6 - - 5 6 1' 2' 1' | 1: 5 - - - 3 - . . |
             2: 2 - 3 5 6 - 2' - | 6: 1' - 6 5 3 - 6 - | 2: 2 - - 1 6, - 1 - | 5: 2 - - - - - . .`,
  },
};

/** Music of stories, by number: an ordinary day, danger, and night or sorrow. */
// biome-ignore format: as above
export const STORY_TUNES: Record<string, Tune> = {
  1: {
    key: C, scale: 'major', tempo: 84, lead: 'piano', answer: 'reed', band: QUIET,
    verse: `1: . 5, 1 2 3 - - 5 | 3: 3 - - 2 7, - . . | 4: . 6, 1 2 4 - - 6 | 1: 5 - - 2 3 - . . |
            6: . 3 6 5 3 - 1 - | 2: 2 - - 3 4 - 6, - | 4 5: 1 - 6, - 7, - 2 - | 1: 1 - - - - - . .`,
    bridge: `4: 4 - - 5 6 - 4 - | 5: 5 - - 4 2 - . . | 3: 3 - - 4 5 - 7 - | 6: 6 - - 5 3 - . . |
             2: 4 - 3 2 6, - 2 - | 1: 3 - 2 1 5, - 1 - | 4: 6, - 1 - 4 - 3 - | 5: 2 - - - - - . .`,
  },
  2: {
    key: A, scale: 'minor', tempo: 112, lead: 'reed', answer: 'marimba', band: TIPTOE,
    verse: `1: 1 . 3 . 5 . 6 5 | 1: 3 . 1 . 5, - . . | 4: 4 . 6, . 1 . 3 4 | 5: 5 - - 2 5, - . . |
            1: 1 . 3 . 5 . 6 5 | 6: 6 . 3 . 1' - 6 . | 4 5: 4 . 1 . 2 . 7, . | 1: 1 - - . . . . .`,
    bridge: `6: 3 - - - 6 - 5 3 | 4: 4 - - - 1 - . . | 7: 4 - - - 7 - 6 4 | 5: 5 - - - 2 - . . |
             6: 6 . 6 . 1' - 6 . | 4: 4 . 4 . 6 - 4 . | 5: 5 . 4 . 2 . 7, . | 5: 5, - - . . . . .`,
  },
  3: {
    key: F, scale: 'minor', tempo: 76, lead: 'musicBox', answer: 'flute', band: RIPPLES,
    verse: `1: 1' - - 7 5 - | 6: 6 - - 5 3 - | 3: 5 - 7 - 3' - | 7: 2' - - - . . |
            4: 1' - - 7 6 - | 3: 7 - 5 - 3 - | 7: 4 - 2 - 7 - | 1: 5 - - - . .`,
    bridge: `6: 3' - - - 1' - | 7: 4' - - 3' 2' - | 3: 3' - 7 - 5 - | 6: 1' - - - . . |
             4: 6 - 1' - 4' - | 1: 3' - - 2' 1' - | 6: 6 - 3 - 1' - | 5: 7 - - - . .`,
  },
};
