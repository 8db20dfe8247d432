/*
 * Checks which quick taps `TapSeries` ignores once their target has gone. Each test reassigns
 * `lying`, which the path callback reads at every tap, to swap the node at the place. Times are in
 * milliseconds, with a reaction time of 300.
 */
import { afterAll, expect, test } from 'vitest';
import { reaction } from './reactionTime';
import { Sprite } from './Sprite';
import { TapSeries } from './TapSeries';

afterAll(() => {
  reaction.time = Number.NEGATIVE_INFINITY;
});

const PLACE = { x: 100, y: 100 };

// The reward is tapped at 0. In the second row, 350 is ignored because the series ends only after
// a pause of 600; 700 counts as a retry 350 after the ignored tap. In the last row, gaps of 200
// never reach 300.
test.each<[string, Partial<Sprite>, taps: number[], counting: number[]]>([
  [
    'takes taps after a moment if it only opens a screen',
    { ignoresExtraTaps: true },
    [200, 400, 750, 900],
    [750, 900],
  ],
  ['takes the second try if it spends something', { isDeliberate: true }, [350, 700, 850], [700, 850]],
  ['takes taps after a pause if it spends something', { isDeliberate: true }, [650, 800], [650, 800]],
  [
    'ignores taps that go on quickly if it spends something',
    { isDeliberate: true },
    [200, 400, 600, 800, 1000],
    [],
  ],
])('a button below a reward that was tapped away %s', (_, protection, taps, counting) => {
  reaction.time = 300;
  const [reward, button] = [new Sprite(), Object.assign(new Sprite(), protection)];
  let lying = reward;
  const series = new TapSeries(() => [lying]);
  series.addTap([reward], PLACE, 0);
  lying = button;
  // Ignored taps are recorded too, so `filter` must run through the times in order.
  const counts = (time: number) => !series.addTap([button], PLACE, time);
  expect(taps.filter(counts)).toEqual(counting);
});

test('an answer takes taps at once, unless it has appeared in the place of the last tap', () => {
  reaction.time = 300;
  const [goods, yes] = [new Sprite(), new Sprite()];
  yes.isDeliberate = true;
  let lying = goods;
  const series = new TapSeries(() => [lying]);
  series.addTap([goods], PLACE, 1000);
  lying = yes;
  const beside = { x: PLACE.x + 50, y: PLACE.y };
  // Only 400 has passed, so the series still runs, but 50 pixels exceed its spread of 40.
  // `isAccidental` records nothing, so both checks refer to the tap at 1000.
  expect([PLACE, beside].map((place) => series.isAccidental([yes], place, 1400))).toEqual([true, false]);
});

test('the button that has drawn a prize takes taps soon after the prize was tapped away', () => {
  reaction.time = 300;
  const [button, prize] = [new Sprite(), new Sprite()];
  button.isDeliberate = true;
  let lying = button;
  const series = new TapSeries(() => [lying]);
  series.addTap([button], PLACE, 0);
  lying = prize;
  series.addTap([prize], PLACE, 500);
  lying = button;
  // The button accepted the tap at 0 and the prize is unprotected, so 1.25 reaction times are
  // enough: 375 after 500. The tap at 850 is too early, 900 is not.
  expect([850, 900].map((time) => series.isAccidental([button], PLACE, time))).toEqual([true, false]);
});
