import type { Score } from '#engine/synth/Score';
import { arrange, type Tune } from './arrange';
import { EFFECTS } from './effects';
import { skillSound } from './skills';
import { SCENE_TUNES, STORY_TUNES } from './tunes';
import { petVoice, voice } from './voices';

type SoundRule = readonly [pattern: RegExp, score: (first: string, second: string) => Score | undefined];

const named = <T>(all: Record<string, T>, name: string) => (Object.hasOwn(all, name) ? all[name] : undefined);
const music = (tune?: Tune) => tune && arrange(tune);

/** Rules that map paths to sounds. The groups of the pattern are passed to the function. */
const RULES: SoundRule[] = [
  [/^res\/music\/bgm\/(\w+)\.mp3$/, (name) => music(named(SCENE_TUNES, name))],
  [/^res\/music\/animteMovie\/(\d+)\.mp3$/, (id) => music(named(STORY_TUNES, id))],
  [/^res\/sound\/(\w+)\.ogg$/, (name) => named(EFFECTS, name)],
  [/^res\/battle\/sound\/(\d+)\.ogg$/, (id) => skillSound(Number(id))],
  [/^res\/sound\/role\/(\d+)\/(\w+)\.ogg$/, (id, line) => voice(Number(id), line)],
  [/^res\/sound\/talk\/(\d+)_(\w+)\.ogg$/, (id, line) => voice(Number(id), line)],
  [/^res\/sound\/pet\/(gift|touch)_(free|vip)\.ogg$/, petVoice],
];

/** Returns the score for a path. A path without a rule has none and is silent. */
export function scoreOf(path: string): Score | undefined {
  for (const [pattern, score] of RULES) {
    const match = pattern.exec(path);
    if (match) return score(match[1], match[2]);
  }
  return undefined;
}
