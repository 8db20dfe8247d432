/*
 * Checks which reminders are left at a given moment, using the game's real tables, and how names
 * are filled into a notice.
 */
import { expect, test } from 'vitest';
import * as xls from '#core/xls/xls';
import { fillMarks, remindersAfter } from './familyNotices';

/**
 * A time without a zone is read as local time. The result is in seconds.
 */
const local = (time: string) => new Date(time).getTime() / 1000;

// A reminder due at this very moment no longer counts: at 19:17 the list is empty.
test.for([
  ['2027-01-03T08:00:00', /抵御|攻击/, ['18:30', '18:40', '18:50', '18:55', '18:59', '19:17']],
  ['2027-01-04T18:45:00', /采摘|果实/, ['18:50', '18:55', '18:59', '19:17']],
  ['2027-01-05T18:59:00', /答题/, ['19:17']],
  ['2027-01-05T19:17:00', /答题/, []],
] as const)('the reminders left at %s', async ([now, topic, times]) => {
  await Promise.all([xls.load('familyActivity'), xls.load('familyActivityAlert')]);
  const [week, alerts] = [xls.get('familyActivity'), xls.get('familyActivityAlert')];
  expect(remindersAfter(local(now), week.getValues(), alerts.getValues())).toEqual(
    times.map((time) => ({
      time: local(`${now.slice(0, 11)}${time}:00`),
      msg: expect.stringMatching(topic),
    })),
  );
});

test('names are put into a notice unchanged, even if they contain a mark', () => {
  expect(fillMarks('para发现了para！', ['para$&', '花x1'])).toBe('para$&发现了花x1！');
  // Without a mark, the surplus name is dropped.
  expect(fillMarks('采完了', ['多余的'])).toBe('采完了');
});
