/*
 * Checks that the sounds in use have scores, and that what is mixed from them keeps to limits of
 * length, level and smoothness. The first test collects paths from the sources, the tables and the
 * stories and asks `scoreOf` for each. The later ones mix scores in memory, without the file
 * cache, and judge the samples of the left channel, mostly through `measure`. A last test compares
 * the pitches of voices without mixing anything.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { mix } from '#engine/synth/mix';
import { RATE } from '#engine/synth/timbres';
import { openingShow } from '../skeletons/show';
import { allRows } from '../tables';
import { EFFECTS } from './effects';
import { scoreOf } from './scoreOf';

/** Returns what the group of a pattern matches in the files of a folder. */
function found(folder: string, pattern: RegExp): string[] {
  const root = new URL(`../../${folder}/`, import.meta.url);
  const texts = readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(ts|json)$/.test(file))
    .map((file) => readFileSync(new URL(file, root), 'utf8'));
  const names = [...texts.join().matchAll(pattern)].map(([, name]) => name);
  // If the code that a pattern looks for is renamed, the pattern finds nothing, and the test would
  // pass without checking those sounds. An empty result therefore counts as a failure.
  expect(names, `${pattern} in ${folder}`).not.toEqual([]);
  return [...new Set(names)];
}

const music = (name: string) => `res/music/bgm/${name}.mp3`;
const storyMusic = (id: string) => `res/music/animteMovie/${id}.mp3`;
const effect = (name: string) => `res/sound/${name}.ogg`;
const skill = (id: string) => `res/battle/sound/${id}.ogg`;
const talk = (name: string) => effect(`talk/${name}`);

const STORIES = 'res/json/animate';
const MAP_MUSIC = [...new Set(allRows('map').map(({ Bgm }) => Bgm))].map(music);
const SKILLS = allRows('SkillBase').map(({ castSound }) => skill(castSound));

test('every sound that the code, a table or a story plays has a score', () => {
  const labels = [1, 2, 3, 4].flatMap((part) => openingShow('', part).animations[0].labels ?? []);
  const played = [
    ...MAP_MUSIC,
    ...SKILLS,
    ...found('src', /getBgmUrl\('(\w+)'/g).map(music),
    ...found('src', /(?:getSoundUrl\(|playBtnSound\(|sound: )'(\w+)'/g).map(effect),
    ...found(STORIES, /(?:"defaultBgMusic":|"changeBgm", "id":) ([1-9]\d*)/g).map(storyMusic),
    ...found(STORIES, /"sound": "(.+?)"/g).map(talk),
    ...labels.map(({ name }) => talk(name)),
  ];
  expect(played.filter((path) => !scoreOf(path))).toEqual([]);
});

/**
 * Levels are in decibels of mean power, so a mean square of 0.01 is -20. The stretches overlap:
 * with 2 seconds, a new one starts every half second. A sound shorter than one stretch has no
 * powers, which makes `loudest` NaN and fails its comparisons.
 */
function measure(path: string, seconds: number) {
  const [left] = mix(scoreOf(path)!);
  const stretch = seconds * RATE;
  const powers: number[] = [];
  for (let at = 0; at + stretch <= left.length; at += stretch / 4)
    powers.push(left.subarray(at, at + stretch).reduce((sum, sample) => sum + sample ** 2, 0) / stretch);
  return {
    samples: left,
    peak: left.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0),
    offset: Math.abs(left.reduce((sum, sample) => sum + sample, 0) / left.length),
    ends: Math.max(Math.abs(left[0]), Math.abs(left.at(-1)!)),
    loudest: 10 * Math.log10(Math.max(...powers)),
    softest: 10 * Math.log10(Math.min(...powers)),
  };
}

test.each([music('home'), music('fight'), storyMusic('3')])(
  '%s has an even volume, and loops without a click or a gap',
  (path) => {
    const { samples, peak, offset, ends, loudest, softest } = measure(path, 2);
    expect(peak).toBeLessThan(0.34);
    expect(offset).toBeLessThan(0.001);
    expect(loudest).toBeLessThan(-22);
    expect(softest).toBeGreaterThan(-34);
    // The loop's ends are close to zero and join smoothly, although the last bar still rings.
    expect(ends).toBeLessThan(0.005);
    // The end of the loop is followed by its start, as in playback. A bend is the second
    // difference of three neighbouring samples, zero on a straight line. Of the 1000 bends, just
    // the last two reach across the join, and they may be at most 1.5 times as sharp as the
    // sharpest before it.
    const seam = [...samples.subarray(-1000), ...samples.subarray(0, 2)];
    const bends = seam.slice(2).map((sample, i) => Math.abs(sample - 2 * seam[i + 1] + seam[i]));
    expect(Math.max(...bends.slice(-2))).toBeLessThan(1.5 * Math.max(...bends.slice(0, -2)));
    // The last tenth of a second must still sound, since a piece that faded out would leave a gap
    // at each repeat.
    expect(Math.hypot(...samples.subarray(-RATE / 10))).toBeGreaterThan(0.2);
  },
);

test('a note that is longer than the rest of its loop continues at the start of the loop', () => {
  // The note lasts from 0.5 to 1.5 in a loop of 1, so its second half belongs at 0 to 0.5.
  const notes = [{ timbre: 'strings', pitch: 60, at: 0.5, length: 1 } as const];
  const [round] = mix({ notes, loop: 1, room: 0.5, loudness: -20 });
  // For the first two samples the index is negative and `at` reads from the end, so the join of
  // the loop is checked too.
  const bends = round.map((sample, i) => Math.abs(sample - 2 * round.at(i - 1)! + round.at(i - 2)!));
  expect(Math.max(...bends)).toBeLessThan(0.005);
});

test('effects and voices are short and equally loud, and begin and end with silence', () => {
  // Many skills can share a score. With the score as the key, each different one is mixed once,
  // under the last path that has it.
  const differing = new Map(SKILLS.map((path) => [JSON.stringify(scoreOf(path)), path]));
  const voices = ['role/1410003/gift1', 'talk/2800026_sigh1', 'talk/2800016_cry2', 'pet/gift_vip'];
  for (const path of [...[...Object.keys(EFFECTS), ...voices].map(effect), ...differing.values()]) {
    const { samples, peak, offset, ends, loudest } = measure(path, 0.1);
    expect(samples.length / RATE, path).toBeLessThan(2.5);
    expect(peak, path).toBeLessThan(0.34);
    expect(Math.max(offset, ends), path).toBeLessThan(0.001);
    expect(loudest, path).toBeLessThan(-17);
    expect(loudest, path).toBeGreaterThan(-26);
  }
});

test('a role has one voice in all its forms and in stories, and a boy has a lower one than a girl', () => {
  // `chat1` begins with no manner's name, so it is spoken as `say`, whose last note is exactly the
  // speaker's pitch. The notes before it have random steps and would not compare.
  const pitchOf = (speaker: number) => scoreOf(`res/sound/role/${speaker}/chat1.ogg`)!.notes.at(-1)!.pitch;
  const [girl, awakened, inStories, boy] = [1410001, 1420001, 2800002, 1410003].map(pitchOf);
  expect([awakened, inStories]).toEqual([girl, girl]);
  // Male voices lie within 57 ± 3 and female ones within 69 ± 3, so the two are at least 6
  // semitones apart.
  expect(boy).toBeLessThan(girl - 5);
});
