/*
 * Plays two players who edit one form: `stored` stands for the server, `loadCurrent` and `save`
 * read and replace it, and the mocked `showSmall` answers at once. Each row gives both players'
 * changes to `SHOWN`, and the test counts saves and questions besides comparing the final values.
 * The second test changes `stored` while the question is open.
 */
import { expect, test, vi } from 'vitest';
import { saveChanges } from './saveChanges';

/**
 * Vitest moves `vi.mock` above the imports, so the function that its factory uses must be hoisted
 * too.
 */
const showSmall = vi.hoisted(() => vi.fn());
vi.mock('./alert', () => ({ showSmall }));

const [YES, NO] = [0, 1];
const SHOWN = { level: 1, tick: 0 };

test.each([
  {
    case: 'the player changes nothing',
    own: {},
    other: { level: 40 },
    saves: 0,
    end: { level: 40, tick: 0 },
  },
  {
    case: 'each changes another field',
    own: { tick: 1 },
    other: { level: 40 },
    saves: 1,
    end: { level: 40, tick: 1 },
  },
  {
    case: 'both enter the same value',
    own: { level: 40 },
    other: { level: 40 },
    saves: 0,
    end: { level: 40, tick: 0 },
  },
  {
    case: 'the player keeps the value of the other',
    own: { level: 10 },
    other: { level: 40 },
    answer: NO,
    saves: 0,
    end: { level: 40, tick: 0 },
  },
  {
    case: 'the player overwrites the value of the other',
    own: { level: 10 },
    other: { level: 40, tick: 1 },
    answer: YES,
    saves: 1,
    end: { level: 10, tick: 1 },
  },
  {
    case: 'the other saves at the same moment',
    own: { level: 10 },
    other: {},
    meanwhile: { level: 40 },
    answer: NO,
    saves: 1,
    end: { level: 40, tick: 0 },
  },
])('two players edit the same form: $case', async ({ own, other, meanwhile, answer, saves, end }) => {
  let stored = { ...SHOWN, ...other };
  const save = vi.fn(async (fields, known) => {
    if (meanwhile) stored = { ...SHOWN, ...meanwhile };
    // Compares identity, so `saveChanges` must pass on the very object that it loaded. With
    // `meanwhile`, the line above has just replaced that object: the save fails, the retry loads
    // level 40, finds that it conflicts with 10, and asks.
    if (known !== stored) return false;
    stored = fields;
    return true;
  });
  const question = vi.fn(String);
  showSmall.mockReset().mockImplementation((_text, { callBack }) => callBack.funArr[answer!]());
  const wanted = { ...SHOWN, ...own };
  await saveChanges({ shown: SHOWN, wanted, loadCurrent: async () => stored, save, question });
  expect(stored).toEqual(end);
  expect([save, question].map(({ mock }) => mock.calls.length)).toEqual([
    saves,
    answer === undefined ? 0 : 1,
  ]);
});

test('a player who does not overwrite gets the latest values, also those saved during the question', async () => {
  let stored = { ...SHOWN, level: 40 };
  showSmall.mockReset().mockImplementation((_text, { callBack }) => {
    stored = { ...SHOWN, level: 50 };
    callBack.funArr[NO]();
  });
  const wanted = { ...SHOWN, level: 10 };
  const outcome = await saveChanges({
    shown: SHOWN,
    wanted,
    // Runs twice: level 40 leads to the question, and after the refusal level 50 must come back,
    // not the copy loaded first.
    loadCurrent: async () => stored,
    save: vi.fn(),
    question: String,
  });
  expect(outcome).toEqual(stored);
});
