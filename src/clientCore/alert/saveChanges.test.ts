import { expect, test, vi } from 'vitest';
import { saveChanges } from './saveChanges';

const showSmall = vi.hoisted(() => vi.fn());
vi.mock('./alert', () => ({ showSmall }));

const [YES, NO] = [0, 1];
const shown = { level: 1, tick: 0 };

test.each([
  { case: 'nothing was changed', wanted: {}, stored: { level: 40 }, saved: [], left: { level: 1 } },
  {
    case: 'another field has changed',
    wanted: { tick: 1 },
    stored: { level: 40 },
    saved: [{ level: 40, tick: 1 }],
  },
  {
    case: 'the other wanted the same',
    wanted: { level: 40 },
    stored: { level: 40 },
    saved: [],
    left: { level: 40 },
  },
  {
    case: 'the player gives way',
    wanted: { level: 10 },
    stored: { level: 40 },
    answer: NO,
    saved: [],
    left: { level: 40 },
  },
  {
    case: 'the player insists',
    wanted: { level: 10 },
    stored: { level: 40, tick: 1 },
    answer: YES,
    saved: [{ level: 10, tick: 1 }],
  },
])('what two change at once: $case', async ({ wanted, stored, answer, saved, left }) => {
  const save = vi.fn();
  const question = vi.fn(String);
  showSmall.mockReset().mockImplementation((_text, { callBack }) => callBack.funArr[answer!]());
  const now = { ...shown, ...stored };
  const after = await saveChanges({
    shown,
    wanted: { ...shown, ...wanted },
    renew: async () => now,
    save,
    question,
  });
  expect(save.mock.calls.flat()).toEqual(saved);
  expect(after).toEqual({ ...shown, ...(left ?? saved[0]) });
  expect(question.mock.calls).toEqual(answer === undefined ? [] : [[now]]);
});
