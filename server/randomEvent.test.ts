/*
 * Advances the clock of a world with one player and collects the event ids from the pushed
 * notices, to check which characters come and where they stand.
 */
import { expect, onTestFinished, test } from 'vitest';
import { pb } from '#pb';
import { EXPERIENCE } from '#rules/item';
import { worldOf } from '../tests/inServer';
import account from './account';
import { row } from './core/tables';
import { give } from './item';
import randomEvent from './randomEvent';

const [MINUTE, DAY] = [60, 86400];

test('two characters come to the garden and one to another map, and others replace them later', () => {
  let came: number[] = [];
  const world = worldOf([account, randomEvent], (_uid, message) => {
    if (message instanceof pb.sc_random_event_info_notify)
      came.push(...message.simpleEventInfo.map(({ eventId }) => eventId));
  });
  onTestFinished(() => world.clock.stop());
  const player = world.playerOrNew(1);
  // New characters come only to online players, so this player is made to count as online.
  world.isOnline = () => true;
  const comeWithin = (seconds: number) => {
    came = [];
    world.clock.advance(seconds);
    return came;
  };
  // Nobody comes before the experience below has raised the player's level.
  expect(comeWithin(10 * MINUTE)).toEqual([]);

  give(world, player, [{ id: EXPERIENCE, cnt: 1_000_000 }]);
  const first = comeWithin(10 * MINUTE);
  // Event 12, for example, would have its first task in row 1201.
  const figures: number[][] = first.map((eventId) => row('randomTask', eventId * 100 + 1)!.npc);
  expect(figures.map(([, mapId]) => mapId === 1).sort()).toEqual([false, true, true]);
  expect(new Set(figures.map(([roleId]) => roleId)).size).toBe(3);
  expect(new Set(figures.map((npc) => npc.slice(1).join())).size).toBe(3);

  const second = comeWithin(DAY);
  // The first three ids plus at least three new ones make six.
  expect(new Set([...first, ...second]).size).toBe(6);
});
