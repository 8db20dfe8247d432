/*
 * A pupil who enters at level 5 plays the trade lessons, with experience granted in between, and
 * reloads the page on the way to prove that progress survives.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { levelOf } from '#server/account';
import { Playground } from '../Playground';
import { Pupil } from './Pupil';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('guides 6 to 11: tea, an order and new clothes', async () => {
  const pupil = await Pupil.enter(playground, 4602, 5);
  const { player, saved } = pupil;
  // Removes the petals, which the player has spent in the temple by now.
  await playground.control('player', { uid: saved.uid, bags: { materials: { 1300001: 0 } } });
  await player.page.reload();
  await pupil.follow('7-6');
  pupil.playUntil(6);
  await pupil.follow();
  pupil.playUntil(7);
  await pupil.follow('11-5');
  await player.tap('main.btnTask');
  await player.tap('.mcMainTaskPanel.mcMainTaskList[0].btnGo');
  await pupil.waitForLesson();
  // The last grant reaches only level 7, so level 8 has to come from playing on.
  expect([pupil.missed(6, 11), levelOf(saved)]).toEqual([[], 8]);
});
