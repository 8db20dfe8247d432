/*
 * Drives the one `PeopleManager` with messages pushed by the server and with intervals that the
 * tests advance by hand, then looks into its private map of figures. Entering a map fills the list
 * of players, and each tick of 200 milliseconds turns at most one of them into a figure. As all
 * tests share the manager, its people and its display setting are reset after each of them.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { holds } from '#clientCore/frame/holds';
import { FriendManager } from '#clientCore/friends/FriendManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { storage } from '#engine/storage';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { PeopleManager } from './PeopleManager';
import { PersonLayer } from './PersonLayer';
import type { PersonUnit } from './PersonUnit';

const UID = 5251;
/**
 * Higher than the limit of 30 figures, so in the first test this player would not show without
 * precedence for friends.
 */
const FRIEND = 40;

const manager = PeopleManager.getInstance();
/**
 * The manager clears this map but does not replace it, so the reference stays valid for all tests.
 */
const { people } = manager as unknown as { people: Map<number, PersonUnit> };
const user = (userid: number) => new pb.UserBase({ userid, sex: 1, x: userid * 10, y: 100 });
const push = (name: string, fields: object) => control('push', { uid: UID, name, fields });

beforeAll(async () => {
  console.log = () => {};
  await enterAs(UID);
  LocalInfo.uid = UID;
  LocalInfo.srvUserInfo = user(UID);
  FriendManager.instance.checkIsFriend = (uid) => uid === FRIEND;
  manager.setUp();
});

// Only intervals are faked. Timeouts stay real, since pushed messages take real time to arrive.
beforeEach(() => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }));

afterEach(() => {
  vi.useRealTimers();
  manager.removeAllPeople();
  PeopleManager.showPlayerFlag = true;
});

/** Enters a map with the players `uids`, and waits `time` milliseconds, so that they appear. */
function enterMap(uids: number[], time: number): void {
  // Removing people also stops the loop of the map before. The new players must be listed before
  // the event starts the loop again.
  manager.removeAllPeople();
  manager.addMapPeople(uids.map(user));
  EventManager.event(globalEvent.ENTER_MAP_SUCC);
  vi.advanceTimersByTime(time);
}

test('other players appear one by one, friends first, and at most 30 of them', async () => {
  manager.addMapPeople([user(1)]);
  // No figure appears, because the loop only starts with `ENTER_MAP_SUCC`.
  vi.advanceTimersByTime(1000);
  expect(people.size).toBe(0);

  const uids = [UID, ...Array.from({ length: FRIEND }, (_, index) => index + 1)];
  // Three ticks make three figures: the friend, though last in the list, then players 1 and 2.
  enterMap(uids, 600);
  expect([...people.keys()]).toEqual([FRIEND, 1, 2]);
  vi.advanceTimersByTime(10000);
  // The friend and players 1 to 29 fill the 30 places, so player 30 waits. The player's own id was
  // never listed.
  expect([people.size, people.has(30), people.has(UID)]).toEqual([30, false, false]);

  await push('notify_user_quit_map', { uid: 5 });
  await vi.waitFor(() => expect(people.has(5)).toBe(false));
  vi.advanceTimersByTime(200);
  expect(people.has(30)).toBe(true);
});

test('on a full map, an arriving friend takes the place of a stranger', async () => {
  enterMap(
    Array.from({ length: 35 }, (_, index) => index + 1),
    10000,
  );
  // This only lists the friend. The next tick finds the map full and removes the stranger who came
  // last, player 30.
  await push('notify_user_enter_map', { user: user(FRIEND) });
  await vi.waitFor(() => {
    // The loop has to be advanced on each attempt, as the message may arrive after any of them.
    vi.advanceTimersByTime(200);
    expect(people.has(FRIEND)).toBe(true);
  });
  vi.advanceTimersByTime(1000);
  expect([people.size, people.has(1), people.has(30)]).toEqual([30, true, false]);
});

test('players see themselves and their pets above others who arrive at the same point', async () => {
  const { body, name, pet } = PersonLayer.ins;
  const here = { x: 10, y: 100 };
  manager.player.pos(here.x, here.y);
  manager.player.creFlowerPet(0, 1, here.x, here.y);
  const visitor = new pb.UserBase({ userid: 1, sex: 1, ...here, babyFollow: 1 });
  await xls.load('babyFree');
  manager.addPersonNow(visitor);
  const first = people.get(1);
  // The visitor enters again, as after a change of name, and the player's own pet changes its form.
  await push('notify_user_enter_map', { user: visitor });
  // A player who already has a figure gets a new one, so a changed object shows that the message
  // has been handled.
  await vi.waitFor(() => expect(people.get(1)).not.toBe(first));
  manager.player.changeFlowerPet(1, 1);
  // The last child is drawn on top. If it is the only one left once the others are removed, it
  // belonged to the player.
  const ownNodes = [body, name, pet].map((layer) => layer.children.at(-1));
  manager.removeAllPeople();
  expect([body, name, pet].map(({ children }) => children)).toEqual(ownNodes.map((node) => [node]));
});

test('players can hide all others, and the device remembers that', () => {
  enterMap([1, 2], 200);
  // One tick has made one of the two visitors, so one child is subtracted.
  const alone = PersonLayer.ins.body.children.length - 1;
  PeopleManager.showPlayerFlag = false;
  // Figures are still made while hidden: the second visitor joins `people`, but not the layer.
  vi.advanceTimersByTime(1000);
  expect([people.size, PersonLayer.ins.body.children.length]).toEqual([2, alone]);
  expect(storage.getItem(`showPlayerFlag${UID}`)).toBe('0');
  PeopleManager.showPlayerFlag = true;
  expect(PersonLayer.ins.body.children).toHaveLength(alone + 2);
});

test('messages about the next map are not lost while it loads', async () => {
  await push('enter_map', {});
  await push('notify_user_enter_map', { user: user(7) });
  await push('notify_user_quit_map', { uid: 8 });
  // Both messages must have arrived before the map opens, or they would not be delayed at all.
  await vi.waitFor(() =>
    expect((manager as unknown as { messages: { delayed: unknown[] } }).messages.delayed).toHaveLength(2),
  );
  enterMap([8, 9], 1000);
  // The delayed messages are applied after the list of the new map: 8 leaves again, and 7 queues
  // behind 9.
  expect([...people.keys()]).toEqual([9, 7]);
});

test('people do not move while screens cover the map, and are at their latest positions afterwards', async () => {
  enterMap([1, 2], 400);
  holds.peopleUpdates.take(test);
  await push('notify_user_move_in_map', { uid: 1, pos: { x: 500, y: 300 } });
  await push('notify_user_quit_map', { uid: 2 });
  // The move was pushed first, so once player 2 is gone, it has been handled as well. Leaving
  // still takes effect during the hold.
  await vi.waitFor(() => expect(people.has(2)).toBe(false));
  expect(people.get(1)).toMatchObject({ x: 10, y: 100 });
  holds.peopleUpdates.release(test);
  expect(people.get(1)).toMatchObject({ x: 500, y: 300 });
});
