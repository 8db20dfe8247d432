import { expect, test } from 'vitest';
import { knownMonster } from '../monsters/bestiary';
import { allRows } from '../tables';
import { battleEffect } from './effects';
import { fighter } from './fighters';
import { BATTLE_WORDS } from './words';

const namesIn = (table: string, column: string) => [
  ...new Set(allRows<Record<string, string>>(table).flatMap((row) => row[column] || [])),
];

test.each([
  ['SkillBase', 'effectIdx', ['hit']],
  ['SkillBase', 'artEffect', ['hit']],
  ['SkillBase', 'castEffect', ['complete']],
  ['BuffBase', 'effectId', []],
])('%s.%s names effects that tell when the battle may go on', (table, column, labels) => {
  const names = namesIn(table, column);
  expect(names).not.toEqual([]);
  for (const name of names) {
    const clip = battleEffect('effect', name)?.animations[0];
    const reached = clip?.labels?.filter(({ frame }) => frame < clip.duration);
    expect(
      reached?.map((label) => label.name),
      name,
    ).toEqual(labels);
  }
});

test('each monster has a shape of its own, and each word of a buff its picture', () => {
  const shapes = namesIn('monsterBase', 'monAppear').map((id) => knownMonster(Number(id)));
  expect(new Set(shapes.filter(Boolean)).size).toBe(shapes.length);
  const words = allRows<{ battleWord: { v1: number } }>('BuffBase').map(({ battleWord }) => battleWord.v1);
  expect(words.filter((word) => word && !BATTLE_WORDS[word])).toEqual([]);
});

test.each([1400001, 1700007])('fighter %i has all clips, and its attacks tell when they land', (id) => {
  const clips = new Map(
    fighter('fighter', id).animations.map((clip) => [clip.name, clip.labels?.at(-1)?.name]),
  );
  expect([...clips.keys()]).toEqual(expect.arrayContaining(['idle', 'move', 'hurt', 'dead']));
  expect([clips.get('attack1'), clips.get('attack2')]).toEqual(['complete', 'complete']);
});
