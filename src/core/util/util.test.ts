/*
 * Tests the helpers for texts, dates, countdowns, vectors, bits, watched fields and queues. Pure
 * functions are compared in one table; whatever depends on time or on a sequence of calls has a
 * test of its own. Each test runs on fake timers, so seconds pass only when a test advances them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { arraysAreEqual } from './arraysAreEqual';
import { get1num, getBit, setBit } from './bits';
import { getLang } from './getLang';
import { Md5Util } from './Md5Util';
import { pareseNumb } from './pareseNumb';
import { promiseQueue } from './promiseQueue';
import { StringUtils } from './StringUtils';
import { SystemTimerUtil } from './SystemTimerUtil';
import { TimeUtil } from './TimeUtil';
import { Vector2D } from './Vector2D';
import { unWatch, watch } from './watch';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const day = 86400;

// The left values are computed while the file loads, before `beforeEach` installs the fake timers,
// so rows must not depend on the clock. Some rows pin edge cases: `setBit(7, 2, 2)` clears the bit
// because only 1 sets it, and gives 5; bit 0 shifts by -1, which JavaScript treats as 31, and so
// hits bit 32; 59.6 seconds round up to a full minute; and values that `getLang` inserts are not
// searched for placeholders again.
test.each<[unknown, unknown]>([
  [pareseNumb(1000000), '1,000,000'],
  [pareseNumb(999), '999'],
  [StringUtils.splitNumber(1234567, ',', 4), '123,4567'],
  [StringUtils.fillZero(5, 3), '005'],
  [StringUtils.fillZero(123, 2), '123'],
  [[0, 10, 15, 20, 99, 100].map(StringUtils.num2Chinese), ['零', '十', '十五', '二十', '九十九', '100']],
  [StringUtils.getDateStr(day + 3661), '25:01:01'],
  [StringUtils.getDateStr(360000, '-'), '100-00-00'],
  [StringUtils.getDateStr(-1), '00:00:00'],
  [[0, 59, 3600, 3725.9, 5400].map(StringUtils.getTimeStr), ['', '59s', '1h', '1h2m5s', '1h30m']],
  [[0, 3600, day, day + 3661].map(StringUtils.getTimeStr2), ['0秒', '1时0秒', '1天0秒', '1天1时1分1秒']],
  [StringUtils.parseNumFontValue(12, 10), 'bc/10'],
  [StringUtils.parseNumFontValue(5, 10), 'p/10'],
  [StringUtils.parseNumFontValue(7), '7'],
  [StringUtils.filterEmoji('a\u{1f600}\u2764b'), 'a\u2764b'],
  [StringUtils.format('{0:D3} {1:X4} {2:F1} {0} {3}', 7, 255, 1.5), '007 00FF 1.50 7 {3}'],
  [StringUtils.sParseInt('1,234'), 1234],
  [getLang('a{1}b{0}', 'x', 'y'), 'axby'],
  [getLang('{0}/{1}', 'x'), 'x/{1}'],
  [getLang('{0}和{1}', '$&', '{0}'), '$&和{0}'],
  [TimeUtil.getOfflineTime(day - 1), '离线23小时'],
  [TimeUtil.getOfflineTime(7 * day), '离线7天以上'],
  [TimeUtil.formatRemain(59.6, ' '), '0天 0小时 1分 0秒'],
  [Md5Util.encrypt(''), 'd41d8cd98f00b204e9800998ecf8427e'],
  [Md5Util.encrypt('1234567890'.repeat(8)), '57edf4a22be3c955ac49da2e2107b67a'],
  [[1, 2, 3, 32].map((bit) => getBit(5 | (1 << 31), bit)), [1, 0, 1, 1]],
  [
    [setBit(0, 3, 1), setBit(7, 2, 2), setBit(0, 32, 1), setBit(0, 0, 1)],
    [4, 5, -(2 ** 31), -(2 ** 31)],
  ],
  [[0, 2 ** 15 - 1, -1].map(get1num), [0, 15, 32]],
  [arraysAreEqual([1, 2], [2, 1]), true],
  [arraysAreEqual([1, 3], [1, 2]), false],
])('%j is %j', (made, expected) => {
  expect(made).toEqual(expected);
});

test('rich text escapes the texts of players', () => {
  const html = StringUtils.getColorText2(['<img src=x onerror="a()">&', '#ff0000', 5, 'red']);
  const page = document.createElement('div');
  page.innerHTML = html;
  expect(page.children).toHaveLength(2);
  // The parser turns the entities back into characters, so the text returns unchanged. Unescaped,
  // the img would become an element and vanish from the text.
  expect(page.textContent).toBe('<img src=x onerror="a()">&5');
});

test('dates use the time zone of the device', () => {
  // Built from local parts, with month 2 for March, so the expected texts hold in any time zone.
  const date = new Date(2020, 2, 9, 4, 5, 6);
  expect(TimeUtil.analysicTime(date.getTime(), true)).toBe('2020-3-9 04:05:06');
  expect(TimeUtil.analysicYear(date.getTime() / 1000)).toBe('2020/3/9');
  vi.setSystemTime(date);
  // Midnight of the same day, midnight of the next day, and the last second of the day before.
  const today = [new Date(2020, 2, 9), new Date(2020, 2, 10), new Date(2020, 2, 8, 23, 59, 59)];
  expect(today.map((each) => TimeUtil.isToday(each.getTime() / 1000))).toEqual([true, false, false]);
});

test("countdowns count the seconds of the device's clock, one at a time", () => {
  const calls: string[] = [];
  const note = (name: string) => (left: number) => calls.push(`${name}${left}`);
  // Kept in a constant because `remove` compares functions by identity; another `note('gone')`
  // would not match.
  const gone = note('gone');
  SystemTimerUtil.setUp();
  SystemTimerUtil.add(2, {}, note('twice'), 2);
  SystemTimerUtil.add(0, {}, note('none'), 0);
  SystemTimerUtil.add(1, test, gone);
  SystemTimerUtil.remove(test, gone);
  // The countdown of 0 seconds ends at the first counted second and reports 0. "twice" ends at the
  // second one, reports the 2 runs it had left and starts again from 2.
  vi.advanceTimersByTime(2100);
  expect(calls).toEqual(['none0', 'twice2']);
  // The clock jumps by ten seconds, but the next poll counts only one of them: "twice" goes from 2
  // to 1 and stays silent.
  vi.setSystemTime(Date.now() + 10000);
  vi.advanceTimersByTime(100);
  expect(calls).toHaveLength(2);
  vi.advanceTimersByTime(5000);
  expect(calls).toEqual(['none0', 'twice2', 'twice1']);
});

test('vectors can be normalised and extended, and the zero vector then points right', () => {
  // Rounds to nine decimals, since lengths are set through cosine and sine and are not exact.
  const round = (vector: Vector2D) => [vector.x, vector.y].map((each) => Math.round(each * 1e9) / 1e9);
  expect(round(new Vector2D(3, 4).normalize())).toEqual([0.6, 0.8]);
  expect(round(new Vector2D().normalize())).toEqual([1, 0]);
  expect(round(new Vector2D(3, 4).min(10))).toEqual([6, 8]);
  // The angle of the zero vector is 0, so extending it gives a vector along the x axis.
  expect(round(new Vector2D().min(10))).toEqual([10, 0]);
  // With y growing downwards, (0, -1) lies to the left of a vector that points right.
  expect([new Vector2D(1, 0).sign(new Vector2D(0, -1)), new Vector2D(1, 0).sign(new Vector2D(0, 1))]).toEqual(
    [-1, 1],
  );
  expect(Vector2D.angleBetween(new Vector2D(2, 0), new Vector2D(0, 3))).toBeCloseTo(Math.PI / 2);
});

test('a watched field reports each new value until it is no longer watched', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const told: number[][] = [];
  const object = { gold: 1 };
  watch(object, 'gold', object, (...values) => told.push(values));
  object.gold = 2;
  // Setting the same value again is reported too, as [2, 2].
  object.gold = 2;
  unWatch(object, 'gold');
  object.gold = 3;
  // The field does not exist, so `watch` gives the one expected warning and adds nothing to the
  // object.
  watch(object, 'silver', object, () => {});
  expect(told).toEqual([
    [1, 2],
    [2, 2],
  ]);
  expect(object).toEqual({ gold: 3 });
  expect(warn).toHaveBeenCalledOnce();
});

test('a queue runs its steps in order, groups of steps at the same time, and ends at the first failure', async () => {
  const order: string[] = [];
  // Makes a step that notes its start and its end in `order`, which it receives as `this` through
  // `caller`.
  const step = (name: string, wait = 0) => ({
    caller: order,
    args: [name],
    async fun(this: string[], text: string) {
      this.push(text);
      if (wait) await TimeUtil.awaitTime(wait);
      if (text === 'bad') throw text;
      this.push(`${text} done`);
    },
  });
  const queue = promiseQueue([step('a', 10), [step('b', 20), step('c')], step('bad'), step('never')]);
  // The expectation is attached before time advances; otherwise the queue would reject while
  // nothing handles it.
  const failed = expect(queue).rejects.toBe('bad');
  // The asynchronous variant lets promises settle between timers. That is needed here, as the 20
  // ms timer of "b" is only created after "a" has ended.
  await vi.advanceTimersByTimeAsync(50);
  await failed;
  expect(order).toEqual(['a', 'a done', 'b', 'c', 'c done', 'b done', 'bad']);
});
