/*
 * Holds the game's tables against the battle drawings, so that a row naming an effect, monster or
 * word that cannot be drawn fails here and not during a battle.
 */
import { expect, test } from 'vitest';
import { knownMonster } from '../monsters/bestiary';
import { allRows } from '../tables';
import { battleEffect } from './effects';
import { fighter } from './fighters';
import { BATTLE_WORDS } from './words';

/**
 * Empty names are dropped, since such rows name no effect.
 */
const distinct = (names: readonly string[]) => [...new Set(names.filter(Boolean))];

test.each([
  ['effectIdx of skills', allRows('SkillBase').map(({ effectIdx }) => effectIdx), ['hit']],
  ['artEffect of skills', allRows('SkillBase').map(({ artEffect }) => artEffect), ['hit']],
  ['castEffect of skills', allRows('SkillBase').map(({ castEffect }) => castEffect), ['complete']],
  ['effectId of buffs', allRows('BuffBase').map(({ effectId }) => effectId), []],
])('%s: each effect exists, and has the labels for which the battle waits', (_column, named, labels) => {
  const names = distinct(named);
  // Without this, an empty column would pass, as the loop would check nothing.
  expect(names).not.toEqual([]);
  for (const name of names) {
    const clip = battleEffect('effect', name)?.animations[0];
    // A label on the last frame or later does not count. A missing effect gives undefined, which
    // differs even from the empty list expected for buffs.
    const reached = clip?.labels?.filter(({ frame }) => frame < clip.duration);
    expect(
      reached?.map((label) => label.name),
      name,
    ).toEqual(labels);
  }
});

test('each monster has its own drawing, and each word of a buff has a picture', () => {
  const figures = new Set(allRows('monsterBase').map(({ monAppear }) => monAppear));
  const shapes = [...figures].map((id) => knownMonster(id));
  // The set gets smaller both when two monsters share a drawing and when one has none.
  expect(new Set(shapes.filter(Boolean)).size).toBe(shapes.length);
  const words = allRows('BuffBase').map(({ battleWord }) => battleWord.v1);
  expect(words.filter((word) => word && !BATTLE_WORDS[word])).toEqual([]);
});

test.each([1400001, 1700007])('fighter %i has all clips, and its attacks have a label for the hit', (id) => {
  // Keeps the last label of each clip, which must be `complete` for attacks.
  const clips = new Map(
    fighter('fighter', id).animations.map((clip) => [clip.name, clip.labels?.at(-1)?.name]),
  );
  expect([...clips.keys()]).toEqual(expect.arrayContaining(['idle', 'move', 'hurt', 'dead']));
  expect([clips.get('attack1'), clips.get('attack2')]).toEqual(['complete', 'complete']);
});
