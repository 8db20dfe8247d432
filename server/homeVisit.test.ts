/*
 * Plays out visits between two players by calling the handlers directly, with no network between.
 * Time passes by advancing the clock of the test's own `World`, and messages are caught by
 * replacing `world.sendMessage`. `refusal` gives 0 for a request that goes through, and otherwise
 * the error's code or text.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { ON_MAP } from '#rules/map';
import { refusal } from '../tests/inServer';
import { World } from './core/World';
import friends from './friends';
import { addItem } from './gardens/homeData';
import { tellVisitors } from './home';
import homeVisit, { like } from './homeVisit';
import { count } from './item';
import { enterMap, homeKey } from './map';

const LILY = 900001;

test('only friends can help in a home, once a day for each item', () => {
  const world = new World();
  const [owner, visitor] = [1, 2].map((uid) => world.playerOrNew(uid, { home: {} }));
  const growing = { beginTime: world.clock.now, weedStages: 0, needWater: 0, needFertillzer: 0 };
  const flower = addItem(owner, LILY, { whereIs: ON_MAP, row: 25, col: 30, flower: growing });
  const where = { homeId: owner.uid, getTime: flower.getTime };
  const speedUp = () => {
    const request = new pb.cs_reduce_friend_product_time(where);
    return refusal(() => homeVisit.handlers!.reduce_friend_product_time!(world, visitor, request));
  };
  const collect = () => {
    const request = new pb.cs_visit_friend_home_get_star(where);
    return refusal(() => homeVisit.handlers!.visit_friend_home_get_star!(world, visitor, request));
  };
  expect(speedUp()).toBe(1211001);
  // The visitor asks and the owner accepts. `placeInHome` checks friendship before the place, so
  // the refusal changes from 1211001 to 1102004 while the visitor is still outside the home.
  const friendUid = [owner.uid];
  friends.handlers!.apply_add_friend!(world, visitor, new pb.cs_apply_add_friend({ friendUid }));
  const answer = new pb.cs_response_apply_friend({ operate: 1, friendUid: [visitor.uid] });
  friends.handlers!.response_apply_friend!(world, owner, answer);
  expect(speedUp()).toBe(1102004);

  enterMap(world, visitor, homeKey(owner), null);
  // Read before the calls below, because a speed-up moves `beginTime` back, here by 30 seconds.
  const begun = flower.flower!.beginTime;
  expect([speedUp(), speedUp(), collect()]).toEqual([0, 1211005, 1101007]);
  expect([begun - flower.flower!.beginTime, count(visitor, 9900012)]).toEqual([30, 2]);
  // The 30 seconds were a quarter of the wait, rounded up, so at most 90 remain and the flower is
  // now ready. The handler checks this before the daily turn, which is why the next speed-up gets
  // a text and not 1211005.
  world.clock.advance(90);
  expect([speedUp(), collect()]).toEqual([expect.stringMatching('已经完成'), 0]);
  expect(count(visitor, 9900001)).toBe(10);
  collect();
  expect(count(visitor, 9900001)).toBe(10);

  const like = () => {
    const request = new pb.cs_friend_home_like({ homeId: owner.uid });
    return refusal(() => homeVisit.handlers!.friend_home_like!(world, visitor, request));
  };
  const heard: object[] = [];
  world.sendMessage = (uids, news) => uids.includes(visitor.uid) && heard.push(news);
  like();
  like();
  expect(heard).toContainEqual(
    expect.objectContaining({ owner: expect.objectContaining({ userid: 1, likes: 1 }) }),
  );
  // The score of 2 is one speed-up and one like. The refused second like adds nothing, and
  // collecting writes no line in the guest book.
  const asked = new pb.cs_get_home_friend_info({ homeId: owner.uid });
  expect(homeVisit.handlers!.get_home_friend_info!(world, visitor, asked)).toMatchObject({
    isFriend: 1,
    isZan: 1,
    ranks: [{ userid: 2, score: 2 }],
    logs: [{ eventType: 2 }, { eventType: 1, buildId: LILY, reduceTime: 30 }],
  });
});

test('changes to a whole garden are sent in one message, which counts as one notice for each item', () => {
  const world = new World();
  const [owner, visitor] = [1, 2].map((uid) => world.playerOrNew(uid, { home: {} }));
  enterMap(world, visitor, homeKey(owner), null);
  const told: [things: number, news?: number][] = [];
  world.sendMessage = (_uids, message, _subject, news) =>
    told.push([(message as pb.sc_notify_user_build_change).builds.length, news]);
  const items = Array.from({ length: 500 }, () => addItem(owner, LILY, { whereIs: ON_MAP }));
  tellVisitors(world, owner, items);
  tellVisitors(world, owner, items.slice(0, 2));
  expect(told).toEqual([
    [500, 500],
    [1, 1],
    [1, 1],
  ]);
});

test('the scores in a guest book of an earlier version are kept', () => {
  // Players 100 to 119 get the scores 1 to 20, so the best ten run from 119 with 20 down to 110
  // with 11. Player 108 starts outside them with 9.
  const scores = Object.fromEntries(Array.from({ length: 20 }, (_, index) => [100 + index, 1 + index]));
  const guestBook = { likes: 0, logs: [], scores };
  const world = new World({ players: { 1: { guestBook }, 108: {} }, shared: {}, records: {} });
  homeVisit.start!(world);
  const [owner, visitor] = [1, 108].map((uid) => world.player(uid));
  const ranks = () => {
    const asked = new pb.cs_get_home_friend_info({ homeId: owner.uid });
    const { ranks } = homeVisit.handlers!.get_home_friend_info!(world, visitor, asked)!;
    return (ranks as pb.HomeFriend[]).map(({ userid, score }) => [userid, score]);
  };
  expect(ranks()).toEqual(Array.from({ length: 10 }, (_, place) => [119 - place, 20 - place]));
  // The score of 108 rises to 10, 11 and 12. At 11 it ties with 110 but is cut off, since the sort
  // keeps the earlier entry first. At 12 it stands behind 111 and pushes out 110. The count
  // survives in `scoresOf` while `ranks` leaves the player out.
  for (const day of [1, 2, 3]) {
    like(world, visitor, owner);
    world.clock.advance(day * DAY);
  }
  expect(ranks().at(-1)).toEqual([108, 12]);
});
