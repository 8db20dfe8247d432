/*
 * Plays the activity window in a real page and checks each step twice over: by the texts the
 * player sees, and by the bag and the requests that the server has recorded. The tests share one
 * playground and so one server clock, which they move forward and do not reset. They therefore run
 * in order, and each has a player of its own. Replies are refused or delayed on purpose just
 * before the tap that they concern.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { todayAt } from '#rules/activity';
import { EXPERIENCE, LEAVES, STAMINA } from '#rules/item';
import { count } from '#server/item';
import { extendRainbow } from '#server/rainbow';
import type { Player } from './Player';
import { Playground } from './Playground';

const WINDOW = 'activity.ActivityModule';
/**
 * The same path serves whichever tab is open, so a tab has to be tapped before its nodes are
 * looked up here.
 */
const PANEL = `${WINDOW}.panel`;
/** Past level 15, where the growth plan first pays. */
const GROWN = { bags: { items: { [EXPERIENCE]: 45000 } } };

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const sent = (uid: number, name: string) => playground.sent(uid, name).length;
const owned = (uid: number, id: number) => count(playground.server.world.player(uid), id);
const now = () => playground.server.world.clock.now;
/**
 * Takes an absolute time in seconds, while the clock control wants a distance: with the clock at
 * 1000, goTo(4600) advances it by 3600.
 */
const goTo = (second: number) => playground.control('clock', { advance: second - now() });

/**
 * Counts from the server's clock, so the result lies ahead even after an earlier test has moved on
 * by a month. In December the month becomes 12, which Date turns into January of the next year.
 */
function inNextMonth(day: number, hour: number): number {
  const date = new Date(now() * 1000);
  return new Date(date.getFullYear(), date.getMonth() + 1, day, hour).getTime() / 1000;
}

async function openWindow(uid: number): Promise<Player> {
  // The experience has to be there before the player enters, so that the page starts with the
  // grown level.
  await playground.control('player', { uid, ...GROWN });
  const player = await playground.enter(uid);
  await player.tap('main.btnAct');
  return player;
}

test('a sign-in over midnight, with made-up days, counts for the seven-day challenge', async () => {
  const uid = 2501;
  await goTo(inNextMonth(3, 23));
  const player = await openWindow(uid);
  await player.tapTwice(`${PANEL}.btnSign`);
  await player.takeReward();
  await player.waitForText(`${PANEL}.txtResignCost`, /^x20$/);
  // The button was tapped twice, but a single request may reach the server.
  expect(sent(uid, 'user_sign_in')).toBe(1);

  // One minute past the coming midnight: from 23:00 on the 3rd the clock goes on to 00:01 on the
  // 4th.
  await goTo(todayAt('24:01', now()));
  await player.catchUp();
  await player.tap(`${PANEL}.btnSign`);
  await player.takeReward();
  await player.waitForText(`${PANEL}.txtDay`, /^2$/);

  // The refusal holds for one request: the first tap shows its text, and the same tap further down
  // succeeds.
  await playground.control('fail', { uid, name: 'user_add_sign', id: 0, desc: '稍后再试' });
  await player.tap(`${PANEL}.btnResign`);
  await player.waitForText('words.txt', /稍后再试/);
  await player.catchUp();
  const leaves = owned(uid, LEAVES);
  await player.tap(`${PANEL}.btnResign`);
  await player.takeReward();
  await player.waitForText(`${PANEL}.txtDay`, /^3$/);
  // The sign-in costs 20 leaves, and the third day gives as many.
  expect(owned(uid, LEAVES)).toBe(leaves);
  await player.tap(`${PANEL}.btnResign`);
  await player.takeReward();
  await player.waitForText(`${PANEL}.txtDay`, /^4$/);
  // On the 4th, two days were signed in time and two were missed. Making up both brings the count
  // from 2 to 4, and with nothing left to make up the box goes.
  await player.waitUntilGone(`${PANEL}.boxResign`);

  await player.tap(`${WINDOW}.tab_3`);
  await player.waitForText(`${PANEL}.listTask[0].txtDes`, /^累计签到1天$/);
  await player.tap(`${PANEL}.listTask[0].btnGet`);
  await player.takeReward();
  await player.waitForText(`${PANEL}.txtPoints`, /^2分$/);
  // The claimed task has left the first row, and the next one has moved up into it.
  await player.waitForText(`${PANEL}.listTask[0].txtDes`, /^等级达到8级$/);
});

test('only the tab chosen last shows, and an outdated claim button from noon costs nothing', async () => {
  const uid = 2502;
  await goTo(inNextMonth(2, 13));
  // Set before the window opens, so that the reply for the sign-in tab is still under way when the
  // second tab is tapped.
  await playground.control('delay', { uid, name: 'get_sign_in_reward_status', ms: 3000 });
  const player = await openWindow(uid);
  await player.tap(`${WINDOW}.tab_2`);
  await player.waitForText(`${PANEL}.txtTime2`, /^12:00/);
  // The late reply has filled in the sign-in panel. It is addressed by its place in the window, as
  // the panel path now means the second tab.
  await player.waitForText(`${WINDOW}.spCon.SigninPanel.txtDay`, /^0$/);
  await player.settle();
  expect(await player.page.evaluate(`game.where('${WINDOW}.spCon.SigninPanel')`)).toBeNull();

  await goTo(todayAt('19:00', now()));
  await player.catchUp();
  const [leaves, stamina] = [owned(uid, LEAVES), owned(uid, STAMINA)];
  await player.tap(`${PANEL}.btn2`);
  await player.waitFor(`${PANEL}.cost2`);
  // The button was drawn at 13:00 and is outdated at 19:00. The first tap may only reveal the
  // price, without claiming or paying; the second one pays.
  expect(sent(uid, 'get_strength_activity_reward') + sent(uid, 'replacement_strength_activity_reward')).toBe(
    0,
  );
  await player.tap(`${PANEL}.btn2`);
  await player.takeReward();
  await player.waitUntilGone(`${PANEL}.cost2`);
  expect(owned(uid, LEAVES)).toBe(leaves - 10);
  // A lower bound, so that stamina gained in some other way meanwhile does not fail the test.
  expect(owned(uid, STAMINA)).toBeGreaterThanOrEqual(stamina + 50);
});

test('levels pay their rewards, and more with the growth plan; the rainbow leads to production', async () => {
  const uid = 2503;
  const player = await openWindow(uid);
  const leaves = owned(uid, LEAVES);
  await player.tap(`${WINDOW}.tab_4`);
  await player.tapTwice(`${PANEL}.btnBuy`);
  await player.takeReward();
  await player.tap(`${PANEL}.list[0].btnGet`);
  await player.takeReward();
  await player.waitFor(`${PANEL}.list[0].item.imgGet`);

  await playground.control('fail', { uid, name: 'get_level_activity_status', id: 0, desc: '稍后再试' });
  await player.tap(`${WINDOW}.tab_1`);
  await player.waitForText('words.txt', /稍后再试/);
  // The tab whose data was refused is tapped again and has to load this time.
  await player.tap(`${WINDOW}.tab_1`);
  await player.tap(`${PANEL}.list[0].imgGet`);
  await player.takeReward();
  // The leaves were counted before the plan was bought, so the sum covers all three rewards taken
  // since.
  expect(owned(uid, LEAVES)).toBe(leaves + 680 + 360 + 50);
  await player.tap(`${PANEL}.list[0].imgVipGet`);
  await player.waitForModules('flowerPet.FlowerPetModule');
  await player.tap('flowerPet.FlowerPetModule.btnBack');
  await player.waitForModules();

  const { world } = playground.server;
  // Changes the world directly, without a request from the page. No tap opens the rainbow module
  // afterwards: it has to appear by itself.
  world.runTransaction(() => extendRainbow(world, world.player(uid), 1800));
  await player.tap('rainbow.RainbowModule.btnProduce');
  await player.waitForModules('produce.ProduceModule');
});
