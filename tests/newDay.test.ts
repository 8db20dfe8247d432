/*
 * Checks that screens which stay open change their texts when the server's clock passes midnight.
 * One player goes through the SCREENS in turn, with the first midnight also ending a fortnight.
 * Before each midnight useUp fills the daily counters, so that the reset can be seen.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { dayOf, HOUR, untilMidnight } from '#rules/day';
import { fortnightOf } from '#server/eventWindow';
import { deliver } from '#server/recharge';
import { Playground } from './Playground';

const PET_DOT = 'main.btnVipPet._redImg';
const FOR_128_YUAN = 7;

/** Each screen with its texts in the last hour of a fortnight or day, and in the first second of the next. */
const SCREENS = [
  {
    name: 'rechargeActivity.RechargeActivityModule',
    shows: '.panel.view.txtDay',
    before: /^0$/,
    after: /^13$/,
  },
  { name: 'orderSystem.OrderSystemModule', shows: '.board.countText', before: /^7\/21$/, after: /^0\/20$/ },
  {
    name: 'adventureAct.AdventureActModule',
    datum: 301,
    shows: 'dialog.txtUseTimes',
    before: /^1$/,
    after: /^3$/,
  },
];

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('open screens are updated at once when a new day or fortnight begins', async () => {
  const uid = 4701;
  const { world } = playground.server;
  const pass = (seconds: number) => playground.control('clock', { advance: seconds });
  // Counters are stored with their day and count for that day only, so this must run again after
  // each midnight. One bought order raises the limit from 20 to 21, hence 7/21 and then 0/20. Two
  // used challenges leave 1, and the next day shows 3.
  const useUp = async () => {
    const day = dayOf(world.clock.now);
    const fields = {
      orderCounts: { day, delivered: 7, bought: 1 },
      flowerPet: { chestDay: day },
      challenges: { day, used: { 1: 2 } },
    };
    await playground.control('player', { uid, ...fields });
  };

  // Stops one hour before the fortnight ends.
  await pass(fortnightOf(world).end - world.clock.now - HOUR);
  await playground.control('player', { uid, advanced: true });
  await useUp();
  world.runTransaction(() => deliver(world, world.player(uid), FOR_128_YUAN));
  const player = await playground.enter(uid);
  await player.waitUntilGone(PET_DOT);
  for (const { name, datum, shows, before, after } of SCREENS) {
    await player.open(name, datum);
    await player.waitForText(shows, before);
    // One second past midnight.
    await pass(untilMidnight(world.clock.now) + 1);
    await player.waitForText(shows, after);
    await player.page.evaluate(() => window.game.closeAll());
    // The chest was last taken yesterday, so the dot is back.
    await player.waitFor(PET_DOT);
    await useUp();
  }
});
