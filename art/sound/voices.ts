import { LOUDNESS, type Note, run, type Score } from '#engine/synth/Score';
import { SeededRandom } from '#rules/random';
import { sexOfRole } from '../people/cast';
import { fieldsOf } from '../tables';

/**
 * How a line is spoken: semitones above the speaker's pitch, seconds for a syllable, and pitch and slide of the last
 * one.
 */
interface Manner {
  steps: number[];
  pace: number;
  last: number;
  glide: number;
}

const MANNERS: Record<string, Manner> = {
  say: { steps: [0, 2, 4, -3], pace: 0.11, last: 0, glide: -1.5 },
  ask: { steps: [0, 2, -3], pace: 0.11, last: 2, glide: 5 },
  cry: { steps: [4, 7, 2], pace: 0.085, last: 9, glide: -2 },
  sigh: { steps: [2, 0, -1], pace: 0.16, last: -3, glide: -2 },
  greeting: { steps: [0, 4, 7], pace: 0.12, last: 4, glide: 3 },
  gift: { steps: [2, 4, 7], pace: 0.09, last: 9, glide: 3 },
  friendly: { steps: [0, 2, 4], pace: 0.14, last: 7, glide: -1 },
};

/** Average pitch of each kind of voice. Speakers differ from it by up to `SPREAD` semitones. */
const PITCH = { huge: 49, male: 57, creature: 64, female: 69, tiny: 76 };
const SPREAD = 3;
const SIZES: [RegExp, number][] = [
  [/爷|龙|熊|鲸|狮|雷/, PITCH.huge],
  [/先生|厨|守|乌鸦|青蛙/, PITCH.male],
  [/奶奶|女王|妖/, PITCH.female],
  [/小|萤|松鼠|种子/, PITCH.tiny],
];

/**
 * Returns the pitch of a speaker. A role has the same voice in all its forms, and in stories, where it has another id.
 */
function pitchOf(speaker: number): number {
  const id = fieldsOf('npcBase', speaker)?.display ?? speaker;
  const role = fieldsOf('characterId', id);
  const name = fieldsOf('npcBase', id)?.npcName ?? '';
  const middle = role ? PITCH[sexOfRole(id)] : SIZES.find(([words]) => words.test(name))?.[1];
  return (
    (middle ?? PITCH.creature) + new SeededRandom(`voice${role?.mutexId ?? id}`).between(-SPREAD, SPREAD)
  );
}

function speak(pitch: number, { steps, pace, last, glide }: Manner, seed: string): Note[] {
  const random = new SeededRandom(seed);
  const timbre = pitch < PITCH.creature ? 'hum' : 'coo';
  const notes: Note[] = [];
  let at = 0;
  for (let left = random.pick([2, 3, 4]); left > 0; left--) {
    const length = pace * random.pick([0.6, 0.6, 1.1]);
    notes.push({ timbre, pitch: pitch + random.pick(steps), at, length, glide: random.between(-1, 1) });
    at += length + pace / 2;
  }
  return [...notes, { timbre, pitch: pitch + last, at, length: 1.8 * pace, glide }];
}

const spoken = (notes: Note[]): Score => ({ notes, room: 0.15, loudness: LOUDNESS.voice });

/** A few hummed notes. The name of a line is a manner and a number. The number selects one of several tunes. */
export function voice(speaker: number, line: string): Score {
  const manner = Object.entries(MANNERS).find(([name]) => line.startsWith(name))?.[1] ?? MANNERS.say;
  return spoken(speak(pitchOf(speaker), manner, `${speaker}${line}`));
}

/** The pet's voice. For players with a card, it has a glittering sound. */
export function petVoice(action: string, card: string): Score {
  const chirps = speak(PITCH.tiny + SPREAD, action === 'gift' ? MANNERS.gift : MANNERS.ask, action);
  const glitter = run('bell', [91, 95, 98], 0.06, { at: chirps.at(-1)!.at, gain: 0.3 });
  return spoken(card === 'vip' ? [...chirps, ...glitter] : chirps);
}
