/*
 * Searches four players by name and number through the friends handler, with names chosen to
 * resemble numbers.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { World } from './core/World';
import friends from './friends';

test('players are found by name, even if it has only digits, or else by number', () => {
  const world = new World();
  const nicks: Record<number, string> = { 1001: '小鱼', 1002: '1001', 1003: '白舟', 1004: '1OO3' };
  for (const [uid, nick] of Object.entries(nicks)) world.playerOrNew(Number(uid), { profile: { nick } });
  const find = (friendNick: string) => {
    const request = new pb.cs_search_friend({ friendNick });
    return friends.handlers!.search_friend!(world, world.player(1001), request)!.user?.userid;
  };
  // The text 1001 finds player 1002, who has exactly that name, but 1003 finds player 1003 and not
  // the one named 1OO3.
  expect(['小鱼', '1001', '1002', '1003', '1OO3', '小'].map(find)).toEqual([
    1001,
    1002,
    1002,
    1003,
    1004,
    undefined,
  ]);
});
