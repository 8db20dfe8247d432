import { afterAll, expect, test } from 'vitest';
import { Sprite } from './Sprite';
import { reaction } from './sight';
import { TapSeries } from './TapSeries';

afterAll(() => {
  reaction.time = Number.NEGATIVE_INFINITY;
});

const PLACE = { x: 100, y: 100 };

test.each<[string, 'needsLook' | 'isDeliberate', taps: number[], counting: number[]]>([
  ['opens a screen, once the player has looked', 'needsLook', [200, 400, 750, 900], [750, 900]],
  ['spends, once they tap there again', 'isDeliberate', [350, 700, 850], [700, 850]],
  ['spends, after a rest', 'isDeliberate', [650, 800], [650, 800]],
  ['spends, but not if they tap on in a hurry', 'isDeliberate', [200, 400, 600, 800, 1000], []],
])('whoever has tapped a reward away reaches below it what %s', (_, kind, taps, counting) => {
  reaction.time = 300;
  const [reward, button] = [new Sprite(), new Sprite()];
  button[kind] = true;
  let lying = reward;
  const series = new TapSeries(() => [lying]);
  series.goOn([reward], PLACE, 0);
  lying = button;
  const counts = (time: number) => !series.goOn([button], PLACE, time);
  expect(taps.filter(counts)).toEqual(counting);
});

test('a question is answered at once by whoever goes to its answer, and not by a second tap on what has asked it', () => {
  reaction.time = 300;
  const [goods, yes] = [new Sprite(), new Sprite()];
  yes.isDeliberate = true;
  let lying = goods;
  const series = new TapSeries(() => [lying]);
  series.goOn([goods], PLACE, 1000);
  lying = yes;
  const beside = { x: PLACE.x + 50, y: PLACE.y };
  expect([PLACE, beside].map((place) => series.strays([yes], place, 1400))).toEqual([true, false]);
});

test('whoever buys, taps away what has come of it and buys again is heard once they can have seen it go', () => {
  reaction.time = 300;
  const [button, prize] = [new Sprite(), new Sprite()];
  button.isDeliberate = true;
  let lying = button;
  const series = new TapSeries(() => [lying]);
  series.goOn([button], PLACE, 0);
  lying = prize;
  series.goOn([prize], PLACE, 500);
  lying = button;
  expect([850, 900].map((time) => series.strays([button], PLACE, time))).toEqual([true, false]);
});
