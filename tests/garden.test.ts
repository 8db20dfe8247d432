/*
 * Covers work in the garden: watering and picking a lily, gestures with two fingers, and
 * collecting an item on a world map. Nodes on the map are addressed by an item's getTime, so each
 * test first looks up the item in the server's record and then acts on its node. Where time must
 * pass, the server's clock is advanced. The page shows that a step is done when a node disappears,
 * and the stock in the record proves that it counted.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { home } from '#server/gardens/homeData';
import { count } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';

const LILY = 900001;
const PETAL = 1300001;
/** Two flowers that are ripe from the start. */
const RIPE = [900005, 900002];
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
/** Waits until the page downloads a file whose path contains this text, and returns when. */
async function firstDownload({ page }: Player, part: string): Promise<number> {
  // A result of false keeps the wait going until a matching file appears. The answer is the moment
  // the download began, not when it ended.
  const time = page.waitForFunction(
    (text) =>
      performance.getEntriesByType('resource').find(({ name }) => name.includes(text))?.startTime ?? false,
    part,
  );
  return Number(await (await time).jsonValue());
}

/**
 * Gives the record's own item objects, so a test sees later changes in an item it already holds.
 */
const itemsOf = (uid: number, buildId: number) =>
  home(recordOf(uid)).items.filter((item) => item.buildId === buildId);

test('the first harvest: a thirsty lily is watered, grows, blooms and is picked', async () => {
  const uid = 31;
  const player = await playground.enter(uid);
  // The player's own figure shows before the flowers.
  expect(await firstDownload(player, '/cloth/part/')).toBeLessThan(
    await firstDownload(player, '/itemUI/seed/'),
  );

  const lily = itemsOf(uid, LILY).find(({ flower }) => flower!.needWater)!;
  const petals = count(recordOf(uid), PETAL);
  await player.tap(`map.${lily.getTime}.bubble`);
  await player.waitUntilGone(`map.${lily.getTime}.bubble`);
  // Watering starts the growth, which is visible in the record as a start time above 0.
  expect(lily.flower!.beginTime).toBeGreaterThan(0);

  await playground.control('clock', { advance: 120 });
  await player.waitForText(`map.${lily.getTime}.bubble.txtNum`, /^x2$/);
  expect(await player.waitForText(`map.${lily.getTime}`, /./)).toBe(`res/itemUI/seed/${LILY}/4.png`);
  await player.tap(`map.${lily.getTime}`);
  await player.waitUntilGone(`map.${lily.getTime}`);
  expect(count(recordOf(uid), PETAL)).toBe(petals + 2);
  // Compares by identity: this very lily must be gone, while others of its kind may remain.
  expect(itemsOf(uid, LILY)).not.toContain(lily);
});

test('two thumbs harvest two flowers at once, and two fingers zoom though one has collected products', async () => {
  const uid = 32;
  // An advanced player, since the dialog of a new level would interrupt the two harvests.
  const player = await playground.enterAdvanced(uid);
  const [house] = itemsOf(uid, TEA_HOUSE);
  const tea = count(recordOf(uid), TEA);
  await player.waitForText(`map.${house.getTime}.bubble.txtNum`, /^x4$/);
  await player.settle();
  // Raw touch events are needed because two fingers must be down at the same time, each with its
  // own id.
  const session = await player.page.context().newCDPSession(player.page);
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { id: number; x: number; y: number }[]
  ) => session.send('Input.dispatchTouchEvent', { type, touchPoints });
  const finger = async (id: number, path: string) => ({
    id,
    ...(await player.page.evaluate((name) => window.game.reach(name)!, path)),
  });

  // The width of the map on the page stands for the zoom.
  const scale = () => player.page.evaluate(() => window.game.where('map')!.width);
  const before = await scale();
  // The first finger lands on the bubble and collects the tea. It must still count as half of the
  // zoom that follows: the second finger starts 100 pixels below and moves 30 further, so the
  // distance grows from 100 to 130 and the map gets larger.
  const one = await finger(0, `map.${house.getTime}.bubble`);
  const other = { id: 1, x: one.x, y: one.y + 100 };
  await touch('touchStart', one);
  await touch('touchStart', one, other);
  await touch('touchMove', one, { ...other, y: other.y + 30 });
  await touch('touchEnd');
  expect(await scale()).toBeGreaterThan(before);
  await player.waitUntilGone(`map.${house.getTime}.bubble`);
  // All four products are in the bag and none is left in the house, so the zoom neither undid nor
  // repeated the collection.
  expect([count(recordOf(uid), TEA), house.workshop!.total]).toEqual([tea + 4, 0]);

  await player.settle();
  const ripe = RIPE.map((buildId) => itemsOf(uid, buildId).at(-1)!.getTime);
  // Both places are worked out before the first touch, with the index as the finger's id.
  const thumbs = await Promise.all(ripe.map((getTime, id) => finger(id, `map.${getTime}`)));
  await touch('touchStart', thumbs[0]);
  // Lists both thumbs, since the first is still down when the second lands.
  await touch('touchStart', ...thumbs);
  for (const thumb of thumbs) await touch('touchEnd', thumb);
  for (const getTime of ripe) await player.waitUntilGone(`map.${getTime}`);
});

test('on a world map the player collects the glittering items', async () => {
  const uid = 33;
  await playground.control('player', { uid, bags: { items: { [EXPERIENCE]: 500 } } });
  const player = await playground.enter(uid);
  await player.open(WORLD_MAPS);
  await player.tap(`${WORLD_MAPS}.map_11`);
  await player.tap('pick.5');
  await player.waitForText('words.txt', /^获得：鹅卵石 x1$/);
  expect(count(recordOf(uid), 710002)).toBe(1);
});
