/*
 * Turns a skill id into a short score. The skill's row in the SkillBase table decides both the
 * kind of sound (slash, missile, storm or healing) and an element, whose colour supplies the
 * timbre and the pitches. The chosen function builds runs of notes from that colour, and `effect`
 * joins them into one score.
 */
import { type Note, run, type Score } from '#engine/synth/Score';
import type { TimbreName } from '#engine/synth/timbres';
import { DARK, FIRE, LIGHT, WATER, WIND } from '../battle/elements';
import { fieldsOf } from '../tables';
import { effect } from './effects';

interface Colour {
  timbre: TimbreName;
  /** Four pitches, from low to high. */
  chord: number[];
  /** Pitch of the wind noise. */
  air: number;
  glide?: number;
}

const COLOURS: Record<number, Colour> = {
  [FIRE]: { timbre: 'pluck', chord: [52, 59, 64, 67], air: 70 },
  [WATER]: { timbre: 'drop', chord: [67, 71, 74, 79], air: 80, glide: 7 },
  [WIND]: { timbre: 'flute', chord: [74, 76, 79, 83], air: 84 },
  [LIGHT]: { timbre: 'bell', chord: [79, 83, 86, 91], air: 86 },
  [DARK]: { timbre: 'zither', chord: [52, 55, 58, 64], air: 64, glide: -1 },
};

const thud = (at: number) => run('drum', [55], 0.12, { at, glide: -9, gain: 0.7 });

const slash = ({ timbre, chord, air, glide }: Colour): Note[][] => [
  run('wind', [air + 8], 0.08, { glide: -10 }),
  thud(0.08),
  run(timbre, [chord[2]], 0.08, { at: 0.08, glide, gain: 0.5 }),
];

const missile = ({ timbre, chord, air, glide }: Colour): Note[][] => [
  run('wind', [air - 6], 0.2, { glide: 12, gain: 0.3 }),
  run(timbre, chord.slice(1), 0.06, { glide, gain: 0.6 }),
];

/**
 * The chord goes up and down again, eight notes at 0.07, so the thud at 0.56 falls one step after
 * the last of them. `toReversed` makes a copy, which keeps the shared chord in order.
 */
const storm = ({ timbre, chord, air, glide }: Colour): Note[][] => [
  run('wind', [air - 8, air], 0.3, { length: 0.35, glide: 8, gain: 0.4 }),
  run(timbre, [...chord, ...chord.toReversed()], 0.07, { glide, gain: 0.6 }),
  thud(0.56),
];

const healing = ({ timbre, chord, glide }: Colour): Note[][] => [
  run('harp', [67, 71, 74, 79, 83, 86], 0.07),
  run(timbre, chord.slice(2), 0.12, { at: 0.3, glide, gain: 0.4 }),
];

const FIRST_EFFECT = 51001;
const SHAPES = [missile, storm, healing];

/** The sound of a skill, which matches the skill's visual effect. */
export function skillSound(skillId: number): Score | undefined {
  const skill = fieldsOf('SkillBase', skillId);
  if (!skill) return undefined;
  const index = Number(skill.effectIdx) - FIRST_EFFECT;
  // The effects go through the three shapes for one element, then for the next: 51005 has index 4,
  // so 4 % 3 picks `storm` and floor(4 / 3) + 1 gives element 2.
  const [shape, element] = skill.effectIdx
    ? [SHAPES[index % SHAPES.length], Math.floor(index / SHAPES.length) + 1]
    : [slash, Number(skill.artEffect.at(-1))];
  // An element without a colour, or NaN from an empty `artEffect`, ends here as no score.
  return element in COLOURS ? effect(...shape(COLOURS[element])) : undefined;
}
