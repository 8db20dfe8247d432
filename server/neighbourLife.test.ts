/*
 * Runs the neighbours' visits, letters and gardens by advancing a simulated clock, then reads the
 * results through the handlers that a client would call. The tests share `world` and `player`,
 * which are created anew before each one. Time has to be advanced before there is anything to see,
 * since visits happen on a timer.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import { EXPERIENCE, STAMINA } from '#rules/item';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import clothes from './clothes';
import type { Player, World } from './core/World';
import friends from './friends';
import { isReady } from './gardens/harvest';
import { home } from './gardens/homeData';
import { secondsUntilReady } from './gardens/progress';
import homeVisit from './homeVisit';
import { count, give } from './item';
import mail from './mail';
import map from './map';
import neighbourLife from './neighbourLife';
import neighbours from './neighbours';
import { FIRST_FRIENDS, NEIGHBOURS } from './neighbours/profiles';

const HOUR = 3600;
const DAY = 24 * HOUR;
const APPLIES = 1;

let world: World;
let player: Player;
const handlers = friends.handlers!;
/**
 * One list holds friends, senders of open requests and givers of gifts. The two helpers below
 * filter it by its flags.
 */
const known = () => handlers.get_friend_list!(world, player, new pb.cs_get_friend_list())!.friendList!;
const applicants = () => known().flatMap((each) => (each.isFriend === APPLIES ? [each.friendUid] : []));
const givers = () => known().flatMap((each) => (each.isGift ? [each.friendUid] : []));

beforeEach(() => {
  world = worldOf([account, clothes, friends, neighbourLife, neighbours]);
  // Hour 25 of today is 1 o'clock tomorrow, so each test starts at the same local time, whenever
  // it is run.
  world.clock.advance(new Date().setHours(25, 0, 0, 0) / 1000 - world.clock.now);
  player = world.playerOrNew(1);
  // Lifts the player above the level below which neighbours neither visit nor write.
  give(world, player, [{ id: EXPERIENCE, cnt: 1000 }]);
  world.isOnline = (uid) => uid === player.uid;
});
afterEach(() => world.clock.stop());

test('friends visit once a day, and strangers send one friend request each, a few a day', () => {
  // With a visit every 3 minutes, this makes 40 turns, more than the 12 neighbours need. Each
  // friend must still appear only once in the log.
  world.clock.advance(2 * HOUR);
  const request = new pb.cs_get_home_friend_info({ homeId: player.uid });
  const { logs } = homeVisit.handlers!.get_home_friend_info!(world, player, request)!;
  expect(logs!.map(({ userid }) => userid).sort()).toEqual(FIRST_FRIENDS);
  expect(givers()).toEqual(FIRST_FRIENDS);
  const refused = applicants();
  expect(refused).toHaveLength(3);

  handlers.response_apply_friend!(
    world,
    player,
    new pb.cs_response_apply_friend({ operate: 2, friendUid: refused }),
  );
  // At three requests a day, four days leave room for twelve, enough for all remaining strangers.
  // Those who were refused must not ask again.
  world.clock.advance(4 * DAY);
  const others = NEIGHBOURS.map(({ uid }) => uid).filter(
    (uid) => ![...FIRST_FRIENDS, ...refused].includes(uid),
  );
  expect(applicants()).toEqual(others);
});

test('a neighbour writes once a week, without repeating a letter within 13 weeks', () => {
  const WEEKS = 13;
  const seen: string[] = [];
  // The 91 days cross exactly 13 of the player's week boundaries, and the week in which the player
  // was created brings no letter.
  for (let day = 0; day < WEEKS * 7; day++) {
    world.clock.advance(DAY);
    const { mailInfo } = mail.handlers!.get_mail_info!(world, player, new pb.cs_get_mail_info())!;
    for (const { seq, title, rewardInfo } of mailInfo!) {
      expect(rewardInfo).toHaveLength(1);
      // A mail is listed again on later days, so its title is kept once under its `seq`. The gaps
      // in this array are filtered out below.
      if (!seen[seq]) seen[seq] = title;
    }
  }
  expect(new Set(seen.filter(Boolean)).size).toBe(WEEKS);
});

test('a blocked neighbour is no friend any more, and sends neither gifts nor friend requests', () => {
  const [uid] = FIRST_FRIENDS;
  handlers.add_black_list!(world, player, new pb.cs_add_black_list({ uid }));
  // Long enough for the blocked neighbour's turn to come on several days. No longer a friend, it
  // is then treated as a stranger, whose request must be held back too.
  world.clock.advance(4 * DAY);
  expect(known().map(({ friendUid }) => friendUid)).not.toContain(uid);
});

test('gifts above the daily limit stay unclaimed, and the reply lists the claimed ones', () => {
  // 20 visits, so every first friend has left a gift.
  world.clock.advance(HOUR);
  const claim = () =>
    handlers.get_friend_gifts!(world, player, new pb.cs_get_friend_gifts({ friendIds: FIRST_FRIENDS }));
  // Read after the hour has passed, so that the difference below comes from the gifts alone.
  const before = count(player, STAMINA);
  // With 18 gifts already counted today, two more reach the limit of 20. Each gives 1 stamina.
  update(player.data, { friendGifts: { day: dayOf(world.clock.now), count: 18 } });
  expect(claim()).toEqual({ friendIds: FIRST_FRIENDS.slice(0, 2) });
  expect(refusal(claim)).toContain('领满');
  expect([count(player, STAMINA) - before, givers()]).toEqual([2, FIRST_FRIENDS.slice(2)]);
});

test("days later every neighbour's garden has things to collect and things to speed up", () => {
  world.clock.advance(3 * DAY);
  for (const { uid, nick } of NEIGHBOURS) {
    const request = new pb.cs_enter_map({ type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(uid) });
    // Nobody was in these gardens for three days, so they were not tended on the timer. Entering
    // has to bring them up to date.
    map.handlers!.enter_map!(world, player, request);
    const owner = world.player(uid);
    const busy = home(owner).items.filter((item) => secondsUntilReady(world, owner, item) > 0);
    const found = [busy.some((item) => item.flower), busy.some((item) => item.workshop)];
    expect([...found, home(owner).items.some((item) => isReady(world, owner, item))], nick).toEqual([
      true,
      true,
      true,
    ]);
  }
});

test('a friend request cannot be accepted once its sender has blocked the player', () => {
  const other = world.playerOrNew(2);
  handlers.apply_add_friend!(world, other, new pb.cs_apply_add_friend({ friendUid: [player.uid] }));
  handlers.add_black_list!(world, other, new pb.cs_add_black_list({ uid: player.uid }));
  const agreement = new pb.cs_response_apply_friend({ operate: 1, friendUid: [other.uid] });
  // The reply names the sender as if the request were settled, so only the friend list shows that
  // no friendship began.
  expect(handlers.response_apply_friend!(world, player, agreement)).toEqual({ friendUid: [other.uid] });
  expect(known().map(({ friendUid }) => friendUid)).not.toContain(other.uid);
});
