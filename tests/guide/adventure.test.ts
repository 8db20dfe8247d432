/*
 * Two pupils, each with their own uid, play through the guide on one playground that is opened
 * once for the file. Each test alternates between following lessons and granting the experience
 * that leads to the next ones. At the end it checks that no expected step was missed and reads the
 * outcome from the server's saved player.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { passStage } from '#server/adventure';
import { prayersOf, seatsOf } from '#server/formation';
import { give } from '#server/item';
import { findRole } from '#server/role';
import { textOf } from '../inGames';
import { SCIENCE } from '../inScience';
import { Playground } from '../Playground';
import { Pupil } from './Pupil';

const NODE_LEVEL = `${SCIENCE}.node_1.fntLv`;
const SCIENCE_MATERIALS = [1534001, 1534002, 1534003].map((id) => ({ id, cnt: 60 }));

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('guides 12 to 18: the first stages, a prayer and a team', async () => {
  // Level 8 marks main tasks 1 to 7 as done.
  const pupil = await Pupil.enter(playground, 4603, 8);
  await pupil.follow();
  pupil.playUntil(9);
  await pupil.follow();
  expect([pupil.missed(12, 18), prayersOf(pupil.saved)]).toEqual([[], [1620001, 0, 0]]);
  expect(seatsOf(pupil.saved).filter(Boolean)).toHaveLength(3);
});

test('guides 19 to 22: an awakening and the science tree', async () => {
  const pupil = await Pupil.enter(playground, 4604, 19);
  const { player, saved } = pupil;
  const { world } = playground.server;
  world.runTransaction(() => {
    for (let stage = 10101; stage <= 10108; stage++) passStage(world, saved, stage);
    give(world, saved, SCIENCE_MATERIALS);
  });
  await player.open('adventure.AdventureModule');
  await pupil.follow('20-1');
  // The potion has raised the partner's level.
  await player.waitFor('dialog');
  await player.closeBoxesUntil("!game.where('dialog')");
  pupil.playUntil(20);
  await pupil.follow();
  // The text is read anew in each round and must change before the next tap. Without that wait, a
  // round could take the previous upgrade's late answer for its own.
  for (let level = 1; level <= 4; level++) {
    const before = await textOf(player, NODE_LEVEL);
    await player.tap(`${SCIENCE}.btnUpgrade`);
    await expect.poll(() => textOf(player, NODE_LEVEL)).not.toBe(before);
  }
  await pupil.follow('21-2');
  expect([pupil.missed(19, 22), findRole(saved, 1420001)?.id]).toEqual([[], 1420001]);
});
