import { afterAll, beforeAll, expect, test } from 'vitest';
import { home } from '#server/home';
import { count } from '#server/item';
import { Playground } from './Playground';

const LILY = 900001;
const PETAL = 1300001;
const TEA_HOUSE = 400001;
const TEA = 700001;
const EXPERIENCE = 9900007;
const WORLD_MAPS = 'worldMap.WorldMapModule';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
const itemsOf = (uid: number, buildId: number) =>
  home(recordOf(uid)).items.filter((item) => item.buildId === buildId);

test('the first harvest: a thirsty lily is watered, grows, blooms and is picked', async () => {
  const uid = 31;
  const player = await playground.enter(uid);
  const lily = itemsOf(uid, LILY).find(({ flower }) => flower!.needWater)!;
  const petals = count(recordOf(uid), PETAL);
  await player.tap(`map.${lily.getTime}.bubble`);
  await player.waitUntilGone(`map.${lily.getTime}.bubble`);
  expect(lily.flower!.beginTime).toBeGreaterThan(0);

  await playground.control('clock', { advance: 120 });
  await player.waitForText(`map.${lily.getTime}.bubble.txtNum`, /^x2$/);
  expect(await player.waitForText(`map.${lily.getTime}`, /./)).toBe(`res/itemUI/seed/${LILY}/4.png`);
  await player.tap(`map.${lily.getTime}`);
  await player.waitUntilGone(`map.${lily.getTime}`);
  expect(count(recordOf(uid), PETAL)).toBe(petals + 2);
  expect(itemsOf(uid, LILY)).not.toContain(lily);
});

test('the products of a workshop are collected', async () => {
  const uid = 32;
  const player = await playground.enter(uid);
  const [house] = itemsOf(uid, TEA_HOUSE);
  const tea = count(recordOf(uid), TEA);
  await player.waitForText(`map.${house.getTime}.bubble.txtNum`, /^x4$/);
  await player.tap(`map.${house.getTime}.bubble`);
  await player.waitUntilGone(`map.${house.getTime}.bubble`);
  expect([count(recordOf(uid), TEA), house.workshop!.total]).toEqual([tea + 4, 0]);
});

test('on a map of the world the player picks what glitters', async () => {
  const uid = 33;
  await playground.control('player', { uid, bags: { items: { [EXPERIENCE]: 500 } } });
  const player = await playground.enter(uid);
  await player.open(WORLD_MAPS);
  await player.tap(`${WORLD_MAPS}.map_11`);
  await player.tap('pick.5');
  await player.waitForText('words.txt', /^获得：鹅卵石 x1$/);
  expect(count(recordOf(uid), 710002)).toBe(1);
});
