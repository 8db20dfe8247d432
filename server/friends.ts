import { randomInt } from 'node:crypto';
import { pb } from '#pb';
import { dayOf } from '#rules/day';
import { PRIVILEGE } from '#rules/flowerPet';
import { AGREE, APPLICATIONS, APPLIES, IS_FRIEND } from '#rules/friends';
import { STAMINA } from '#rules/item';
import { describeEntry, playerNamed, storedNick, userBase } from './account';
import { MAX_LIST_LENGTH } from './core/Dispatcher';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { dailyData, moveToRecords, type Player, playerData, playerRecords, type World } from './core/World';
import { isSimulated } from './family/simulatedFamilies';
import { privilegeOfCard } from './flowerPet';
import { give } from './item';
import { mapOf } from './map';
import { FIRST_FRIENDS } from './neighbours/profiles';
import { pushRedPoint, redPoint } from './redPoint';

const CANNOT_APPLY = 1211002;

const RECOMMENDED = 10;
/** Limit on the players in one friend request, which the client can send to all recommended players at once. */
const MOST_ASKED = 50;
/**
 * Limit on the friend requests that wait for a player's answer. The player can answer all of them at once. Above the
 * limit, the oldest are dropped.
 */
const MOST_APPLICATIONS = MAX_LIST_LENGTH;
const MOST_DRAWS = 200;

interface Friend {
  friendShip: number;
  /** 1 if the player can claim a gift from this friend. */
  isGift: number;
  /** When the player last gave this friend a gift, in Unix seconds. */
  giveTime: number;
}

/**
 * A player's friends, by player id. They are saved as separate records, because a simulated player is a friend of all
 * players, and so has very many.
 */
export const friendsOf = playerRecords<Friend>('friends');

const social = playerData('friends', () => ({
  applications: [] as number[],
  blocked: [] as number[],
  refuses: false,
}));

/** Number of gifts that the player has claimed today. */
const claims = dailyData('friendGifts', () => ({ count: 0 }));
/** Gift times of friends who were removed today. If they become friends again, they cannot get a second gift. */
const removedToday = dailyData('partedFriends', () => ({ giveTimes: {} as Record<number, number> }));

export const areFriends = (world: World, player: Player, uid: number) => friendsOf(world, player).has(uid);
export const hasBlocked = (player: Player, uid: number) => social(player).blocked.includes(uid);

const friendIds = (world: World, player: Player) => friendsOf(world, player).keys().map(Number);
export const friendCount = (world: World, player: Player) => friendIds(world, player).length;

const friendsLimit = (world: World, player: Player): number =>
  row('global', 1)!.friendNumLimit + privilegeOfCard(world, player, PRIVILEGE.MORE_FRIENDS);

/**
 * Whether a player cannot have more friends. Simulated players have no limit, since they are friends with all players.
 */
const isFull = (world: World, player: Player) =>
  !isSimulated(player) && friendCount(world, player) >= friendsLimit(world, player);

const newFriend = (world: World, player: Player, uid: number): Friend => ({
  friendShip: 0,
  isGift: 0,
  giveTime: removedToday(world, player).giveTimes[uid] ?? 0,
});

/** Returns the data of player `uid` for the friend list of `player`, which also shows friend requests. */
function record(world: World, player: Player, uid: number): pb.friend_t {
  const other = world.player(uid);
  const friend = friendsOf(world, player).get(uid);
  return new pb.friend_t({
    friendUid: uid,
    userBaseInfo: userBase(world, other),
    isOnline: mapOf(world, other) ? 1 : 0,
    isFriend: friend ? IS_FRIEND : APPLIES,
    ...(friend ?? newFriend(world, player, uid)),
  });
}

/** Returns two pairs: each player together with the other one. */
export const bothWays = (one: Player, other: Player) =>
  [
    [one, other],
    [other, one],
  ] as const;

function dropApplication(world: World, player: Player, from: number): void {
  social(player).applications = social(player).applications.filter((uid) => uid !== from);
  pushRedPoint(world, player, APPLICATIONS);
}

/** Makes two players friends. Returns false if one of them has reached the limit. */
function befriend(world: World, player: Player, other: Player): boolean {
  if (isFull(world, player) || isFull(world, other)) return false;
  for (const [one, friend] of bothWays(player, other)) {
    friendsOf(world, one).set(friend.uid, newFriend(world, one, friend.uid));
    // Deletes the friend requests between the two players. Both may have sent one.
    dropApplication(world, one, friend.uid);
  }
  return true;
}

/**
 * Returns why a player cannot send a friend request, or undefined. The text does not reveal that the player is blocked.
 */
function refusalFor(world: World, player: Player, other: Player): string | undefined {
  const { refuses, blocked } = social(other);
  if (areFriends(world, player, other.uid)) return '你们已经是好友啦~';
  if (hasBlocked(player, other.uid)) return '要先把对方移出黑名单哦~';
  if (other === player || refuses || blocked.includes(player.uid)) return '对方暂时不接受好友申请~';
  return undefined;
}

export const maySendFriendRequest = (world: World, player: Player, other: Player) =>
  !refusalFor(world, player, other);

export function sendFriendRequest(world: World, player: Player, other: Player): void {
  // Simulated players accept at once.
  if (isSimulated(other)) {
    if (befriend(world, player, other)) {
      world.push(player, new pb.sc_add_friend_notify({ friendInfo: record(world, player, other.uid) }));
    }
    return;
  }
  const { applications } = social(other);
  if (applications.includes(player.uid)) return;
  applications.push(player.uid);
  applications.splice(0, applications.length - MOST_APPLICATIONS);
  world.push(other, new pb.sc_apply_add_friend_notify({ friendInfo: record(world, other, player.uid) }));
  pushRedPoint(world, other, APPLICATIONS);
}

/** Ends a friendship, and tells both players. */
function removeFriend(world: World, player: Player, other: Player): void {
  for (const [one, friend] of bothWays(player, other)) {
    removedToday(world, one).giveTimes[friend.uid] = friendsOf(world, one).get(friend.uid)!.giveTime;
    friendsOf(world, one).delete(friend.uid);
    world.push(one, new pb.sc_del_friend_notify({ friendUid: friend.uid }));
  }
}

/** Gives a friend today's gift. Returns false if that player is not a friend, or already has the gift. */
export function giveGift(world: World, player: Player, uid: number): boolean {
  const friend = friendsOf(world, player).get(uid);
  if (!friend || dayOf(friend.giveTime) === dayOf(world.clock.now)) return false;
  friend.giveTime = world.clock.now;
  friendsOf(world, world.player(uid)).get(player.uid)!.isGift = 1;
  world.push(uid, new pb.sc_notify_give_friend_gift({ friendUid: player.uid }));
  return true;
}

/** Adds a friendship point to both players' records of each other, and tells both. */
function addFriendshipPoint(world: World, player: Player, other: Player): void {
  for (const [one, friend] of bothWays(player, other)) {
    friendsOf(world, one).get(friend.uid)!.friendShip++;
    world.push(one, new pb.sc_add_friendship_notify({ friendId: friend.uid, addNum: 1 }));
  }
}

/** Returns players to recommend as friends. They are chosen at random, so that the player sees others each time. */
function strangersFor(world: World, player: Player): Player[] {
  const uids = [...world.players.keys()];
  const strangers: Player[] = [];
  for (let draws = 0; draws < MOST_DRAWS && uids.length > 0 && strangers.length < RECOMMENDED; draws++) {
    const other = world.player(uids.splice(randomInt(uids.length), 1)[0]);
    const isAsked = social(other).applications.includes(player.uid);
    if (maySendFriendRequest(world, player, other) && !isAsked) strangers.push(other);
  }
  return strangers;
}

redPoint(APPLICATIONS, (_world, player) => social(player).applications.length > 0);
describeEntry((_world, player) => ({ friendRefuseFlag: social(player).refuses ? 1 : 0 }));

export default feature({
  longestLists: { apply_add_friend: MOST_ASKED },
  handlers: {
    get_friend_list(world, player) {
      const known = [...friendIds(world, player), ...social(player).applications];
      const friendList = known.map((uid) => record(world, player, uid));
      return { friendsLimit: friendsLimit(world, player), friendList };
    },
    get_recommend_friend: (world, player) => ({
      users: world.readOnly(() => strangersFor(world, player)).map((other) => userBase(world, other)),
    }),
    search_friend(world, _player, { friendNick }) {
      const named = playerNamed(world, friendNick);
      const numbered = /^[1-9]\d*$/.test(friendNick) ? world.players.get(Number(friendNick)) : undefined;
      // Prefer the player with exactly this name, then the player with this number. Otherwise a player whose name only
      // looks like a number could hide the player with that number.
      const found = named && storedNick(named) === friendNick ? named : (numbered ?? named);
      return found ? { user: userBase(world, found) } : {};
    },
    apply_add_friend(world, player, { friendUid }) {
      const asked = [...new Set(friendUid)].map((uid) => world.player(uid));
      const others = asked.filter((other) => maySendFriendRequest(world, player, other));
      if (asked.length === 0) throw new GameError(CANNOT_APPLY);
      if (others.length === 0) throw new GameError(REFUSED.AS_TOLD, refusalFor(world, player, asked[0]));
      if (isFull(world, player)) throw new GameError(REFUSED.AS_TOLD, '好友已经满啦~');
      for (const other of others) sendFriendRequest(world, player, other);
      return {};
    },
    response_apply_friend(world, player, { operate, friendUid }) {
      const mine = social(player);
      const asked = mine.applications.filter((uid) => friendUid.includes(uid));
      const failed = asked.filter((uid) => operate === AGREE && !befriend(world, player, world.player(uid)));
      mine.applications = mine.applications.filter((uid) => !asked.includes(uid) || failed.includes(uid));
      if (operate === AGREE) {
        for (const uid of asked.filter((each) => !failed.includes(each))) {
          const friendInfo = record(world, world.player(uid), player.uid);
          world.push(uid, new pb.sc_add_friend_notify({ friendInfo }));
        }
      }
      // The reply lists the players who have not become friends, including those who withdrew their request meanwhile.
      return {
        friendUid: operate === AGREE ? friendUid.filter((uid) => !areFriends(world, player, uid)) : [],
      };
    },
    del_friend(world, player, { friendUid }) {
      if (!areFriends(world, player, friendUid)) throw new GameError(REFUSED.NO_SUCH_FRIEND);
      removeFriend(world, player, world.player(friendUid));
      return {};
    },
    set_refuse_to_be_added(_world, player, { flag }) {
      social(player).refuses = flag === 1;
      return {};
    },

    get_black_list: (world, player) => ({
      blackLimit: row('global', 1)!.blacklistNum,
      blackList: social(player).blocked.map((uid) => userBase(world, world.player(uid))),
    }),
    add_black_list(world, player, { uid }) {
      const { blocked } = social(player);
      const other = world.player(uid);
      if (other === player || blocked.length >= row('global', 1)!.blacklistNum)
        throw new GameError(CANNOT_APPLY);
      if (!blocked.includes(uid)) blocked.push(uid);
      if (areFriends(world, player, uid)) removeFriend(world, player, other);
      dropApplication(world, player, uid);
      if (social(other).applications.includes(player.uid)) {
        dropApplication(world, other, player.uid);
        world.push(other, new pb.sc_del_friend_notify({ friendUid: player.uid }));
      }
      return { blackList: userBase(world, other) };
    },
    del_black_list(_world, player, { uid }) {
      social(player).blocked = social(player).blocked.filter((each) => each !== uid);
      return {};
    },

    give_friend_gifts(world, player, { friendIds: uids }) {
      if (uids.length > 0 && !uids.some((uid) => areFriends(world, player, uid)))
        throw new GameError(REFUSED.NO_SUCH_FRIEND);
      for (const uid of uids) {
        if (!giveGift(world, player, uid)) continue;
        const other = world.player(uid);
        if (isSimulated(other)) giveGift(world, other, player.uid);
        addFriendshipPoint(world, player, other);
        world.emitAction(player, 'give clover', uid);
      }
      return {};
    },
    get_friend_gifts(world, player, { friendIds: uids }) {
      const { friendGetLimit, friendPower } = row('global', 1)!;
      const own = friendsOf(world, player);
      const today = claims(world, player);
      const waiting = [...new Set(uids)].filter((uid) => own.get(uid)?.isGift === 1);
      const claimed = waiting.slice(0, Math.max(0, friendGetLimit - today.count));
      if (waiting.length > 0 && claimed.length === 0)
        throw new GameError(REFUSED.AS_TOLD, '今天的四叶草已经领满啦，明天再来吧~');
      for (const uid of claimed) own.get(uid)!.isGift = 0;
      today.count += claimed.length;
      if (claimed.length > 0) give(world, player, [{ id: STAMINA, cnt: friendPower * claimed.length }]);
      return { friendIds: claimed };
    },
  },
  newPlayer(world, player) {
    if (isSimulated(player)) return;
    for (const uid of FIRST_FRIENDS) if (world.players.has(uid)) befriend(world, player, world.player(uid));
  },
  start: (world) => moveToRecords(world, 'friends', 'friends', friendsOf),
});
