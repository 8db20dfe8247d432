/*
 * Checks the story files against the game's tables, without a playground. The first test collects
 * the stories that the tables refer to and looks for their files; the second reads each story file
 * and checks its characters, text lengths and numbers of options.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { StoryScript } from '#clientCore/story/StoryScript';
import { tableRows } from '#server/core/tables';

const FOLDER = new URL('../res/json/animate/', import.meta.url);
const OPENING = [11001, 11002, 11003, 11004, 11005, 11006];
/** Number of characters in three lines of the text box. */
const PAGE = 63;
const MOST_OPTIONS = 5;

/**
 * Picks the ids of the entries that start with 1/ from a chain: "1/300;2/5;1/301" gives [300,
 * 301]. The start or semicolon in the pattern keeps "11/5" from matching.
 */
const talksOf = (chain: string) => [...chain.matchAll(/(?:^|;)1\/(\d+)/g)].map(([, id]) => Number(id));

/** Every story that a table sends players to. */
const named = [
  ...OPENING,
  ...[...tableRows('stageBase'), ...tableRows('dateStage')].flatMap(({ movie }) => movie.map(({ v2 }) => v2)),
  ...tableRows('taskData').flatMap(({ task_talk, finish_talk }) => [
    ...talksOf(task_talk),
    ...talksOf(finish_talk),
  ]),
  ...tableRows('newPlayerGuide').flatMap(({ type, data }) => (type === 1 ? [Number(data)] : [])),
  ...[...tableRows('randomTask'), ...tableRows('characterTask')].flatMap(({ storyId }) => storyId || []),
];

test('every story that a table names exists', () => {
  // Compares the missing ids with an empty list, so that a failure prints them.
  expect(named.filter((id) => !existsSync(new URL(`${id}.json`, FOLDER)))).toEqual([]);
});

test('stories only use known characters, and lines that fit into the text box', () => {
  const figures = new Set(tableRows('npcBase').map(({ npcId }) => String(npcId)));
  // Only the part before an underscore must be in the table, so "12_3" is looked up as "12".
  // References that start with "i" pass without a lookup.
  const isKnown = (reference: string) => reference[0] === 'i' || figures.has(reference.split('_')[0]);
  for (const file of readdirSync(FOLDER).filter((name) => name.endsWith('.json'))) {
    const { talkNpcs, talkInfoList }: StoryScript = JSON.parse(readFileSync(new URL(file, FOLDER), 'utf8'));
    const faults = talkInfoList.filter((step) => {
      if (step.type === 'npcIn') return !isKnown(step.npcID) || !talkNpcs.includes(step.npcID);
      if (step.type === 'float') return !isKnown(step.npcID);
      // A double slash divides a talk into pages, and each page may have up to 63 characters.
      if (step.type === 'talk') return step.talkContent.split('//').some((page) => page.length > PAGE);
      return step.type === 'choice' && step.options.length > MOST_OPTIONS;
    });
    // The file name is passed along as the message, since one test goes through all stories.
    expect(faults, file).toEqual([]);
  }
});
