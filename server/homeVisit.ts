import { pb } from '#pb';
import { LIKED, SPED_UP } from '#rules/homeVisit';
import { FAIRY_BEANS, LOVE, VIP_EXPERIENCE } from '#rules/item';
import { HELPED_TODAY } from '#rules/refusals';
import { describePlayer, profile, userBase } from './account';
import type { ActionKind } from './core/actions';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { dailyData, moveToRecords, type Player, playerData, playerRecords, type World } from './core/World';
import { areFriends } from './friends';
import { isReady, NOT_READY } from './gardens/harvest';
import { type HomeItem, home } from './gardens/homeData';
import { secondsUntilReady, speedUp } from './gardens/progress';
import { tellOwner, tellVisitors } from './home';
import { count, give, type Item } from './item';
import { homeKey, mapOf, playersOn } from './map';

const NOT_THERE = 1102004;
const NOTHING_AT_WORK = 1101004;

const LONGEST_LOG = 50;
const RANKED = 10;
/** Share of the remaining time that a friend's help saves. */
const HELP = 0.25;
const FAIRY_BEANS_FOUND = 10;

interface Rank {
  userid: number;
  score: number;
}

interface Coin {
  v1: number;
  /** Number of coins for each action. */
  v2: number;
  /** Limit on the coins for a day. */
  v3: number;
}

const guestBook = playerData('guestBook', () => ({
  likes: 0,
  /** Lines of the guest book, the newest first. */
  logs: [] as { userid: number; eventType: number; buildId: number; reduceTime: number }[],
  /** The visitors with the highest scores, best first. */
  ranks: [] as Rank[],
  /** Scores in worlds of earlier versions. The server moves them to `scoresOf` when it starts. */
  scores: undefined as Record<number, number> | undefined,
}));

/**
 * Each visitor's score in a home, by player id. Each score is saved separately, because simulated players have very
 * many visitors.
 */
const scoresOf = playerRecords<number>('visitScores');

const ranked = (all: Rank[]): Rank[] => all.sort((a, b) => b.score - a.score).slice(0, RANKED);

/** A player's actions today in other players' homes. */
const visits = dailyData('visits', () => ({ done: [] as string[] }));

const countOf = (done: readonly string[], kind: string) =>
  done.filter((each) => each.startsWith(`${kind} `)).length;

/**
 * Counts an action in another player's home. Throws if the player has already done it at this place today, or has
 * reached the daily limit.
 */
function countVisitAction(world: World, visitor: Player, kind: string, place: string, limit: number): void {
  const { done } = visits(world, visitor);
  if (done.includes(`${kind} ${place}`)) throw new GameError(HELPED_TODAY, '今天已经来过这里啦，明天再来吧~');
  if (countOf(done, kind) >= limit) throw new GameError(HELPED_TODAY, '今天已经帮了很多忙啦，明天再来吧~');
  done.push(`${kind} ${place}`);
}

/** Returns the coins for the latest action of a kind, or nothing above the limit for a day. */
function coins(world: World, visitor: Player, kind: string, { v1: id, v2: cnt, v3: most }: Coin): Item[] {
  return countOf(visits(world, visitor).done, kind) * cnt <= most ? [{ id, cnt }] : [];
}

function linesOf(world: World, owner: Player): pb.VistorEventLogInfo[] {
  return guestBook(owner).logs.map((line) => {
    const { nick } = profile.readOnly(world.player(line.userid));
    return new pb.VistorEventLogInfo({ ...line, nick });
  });
}

/** Sends a home's visitors the owner's current data and the guest book. */
function sendOwnerData(world: World, owner: Player): void {
  const visitors = playersOn(world, homeKey(owner)).filter((each) => each !== owner);
  if (visitors.length === 0) return;
  const news = { owner: userBase(world, owner), visits: linesOf(world, owner) };
  world.pushTo(visitors, new pb.sc_notify_user_build_change(news), owner, `owner ${owner.uid}`);
}

/** Player actions after which the visitors in the player's home get the new data of the owner. */
const SHOWN_ACTIONS: ActionKind[] = ['level', 'rename', 'choose head'];
/** Gained items after which the visitors in the player's home get the new data of the owner. */
const SHOWN_GAINS = [VIP_EXPERIENCE, LOVE];

function addLogLine(
  world: World,
  owner: Player,
  visitor: Player,
  { eventType, buildId = 0, reduceTime = 0 }: { eventType: number; buildId?: number; reduceTime?: number },
): void {
  const book = guestBook(owner);
  const userid = visitor.uid;
  book.logs.unshift({ userid, eventType, buildId, reduceTime });
  book.logs.splice(LONGEST_LOG);
  const score = (scoresOf(world, owner).get(userid) ?? 0) + 1;
  scoresOf(world, owner).set(userid, score);
  book.ranks = ranked([...book.ranks.filter((each) => each.userid !== userid), { userid, score }]);
}

export const hasLikedToday = (world: World, visitor: Player, homeId: number) =>
  visits(world, visitor).done.includes(`like ${homeId}`);

/** Adds a like to a home's guest book. Each visitor can do this once a day. */
export function like(world: World, visitor: Player, owner: Player): void {
  countVisitAction(world, visitor, 'like', String(owner.uid), Number.POSITIVE_INFINITY);
  guestBook(owner).likes++;
  addLogLine(world, owner, visitor, { eventType: LIKED });
  sendOwnerData(world, owner);
}

/** Returns an item in a friend's home. Throws if the player is not in that home. */
function placeInHome(
  world: World,
  visitor: Player,
  homeId: number,
  getTime: number,
): { owner: Player; item: HomeItem } {
  const owner = world.player(homeId);
  if (!areFriends(world, visitor, homeId)) throw new GameError(REFUSED.NO_SUCH_FRIEND);
  if (mapOf(world, visitor) !== homeKey(owner)) throw new GameError(NOT_THERE);
  const item = home(owner).items.find((each) => each.getTime === getTime);
  if (!item) throw new GameError(REFUSED.AS_TOLD, '主人刚刚把它收走啦~');
  return { owner, item };
}

/** Moves the scores that earlier versions stored in the guest book to separate records. */
function splitScores(world: World): void {
  for (const owner of world.players.values()) {
    const { scores } = (owner.data.guestBook ?? {}) as Partial<ReturnType<typeof guestBook>>;
    if (!scores) continue;
    const all = Object.entries(scores).map(([userid, score]) => ({ userid: Number(userid), score }));
    guestBook(owner).ranks = ranked(all);
  }
  moveToRecords(world, 'guestBook', 'scores', scoresOf);
}

describePlayer((_world, player) => ({ likes: guestBook(player).likes, love: count(player, LOVE) }));

/** Requests of visitors in another player's home: speed up production, collect fairy beans, and like the home. */
export default feature({
  start(world) {
    splitScores(world);
    world.onPlayerAction(({ player, kind, target }) => {
      const isShown = kind === 'gain' ? SHOWN_GAINS.includes(target) : SHOWN_ACTIONS.includes(kind);
      if (isShown) sendOwnerData(world, player);
    });
  },
  handlers: {
    get_home_friend_info(world, player, { homeId }) {
      const owner = world.player(homeId);
      return {
        isFriend: areFriends(world, player, homeId) ? 1 : 0,
        isZan: hasLikedToday(world, player, homeId) ? 1 : 0,
        ranks: guestBook(owner).ranks.map((each) => new pb.HomeFriend(each)),
        logs: linesOf(world, owner),
      };
    },
    reduce_friend_product_time(world, player, { homeId, getTime }) {
      const { owner, item } = placeInHome(world, player, homeId, getTime);
      const rest = secondsUntilReady(world, owner, item);
      if (rest === 0 && isReady(world, owner, item))
        throw new GameError(REFUSED.AS_TOLD, '已经完成啦，不用再加速了~');
      if (rest === 0) throw new GameError(NOTHING_AT_WORK);
      const { friendSpeedLimit, friendSpeedupCoin } = row('global', 1)!;
      countVisitAction(world, player, 'speed', `${homeId} ${getTime}`, friendSpeedLimit);

      const saved = Math.ceil(rest * HELP);
      speedUp(item, saved);
      addLogLine(world, owner, player, { eventType: SPED_UP, buildId: item.buildId, reduceTime: saved });
      sendOwnerData(world, owner);
      tellVisitors(world, owner, [item]);
      tellOwner(world, owner, [item]);
      const items = [...coins(world, player, 'speed', friendSpeedupCoin), { id: LOVE, cnt: 1 }];
      give(world, player, items);
      world.emitAction(player, 'speed up for friend', item.buildId);
      return { items };
    },
    visit_friend_home_get_star(world, player, { homeId, getTime }) {
      const { owner, item } = placeInHome(world, player, homeId, getTime);
      if (!isReady(world, owner, item)) throw new GameError(NOT_READY);
      countVisitAction(world, player, 'collect', `${homeId} ${getTime}`, row('global', 1)!.friendPickLimit);
      const items = [{ id: FAIRY_BEANS, cnt: FAIRY_BEANS_FOUND }];
      give(world, player, items);
      return { items };
    },
    friend_home_like(world, player, { homeId }) {
      const owner = world.player(homeId);
      if (owner === player) throw new GameError(REFUSED.NO_SUCH_FRIEND);
      like(world, player, owner);
      return { items: give(world, player, coins(world, player, 'like', row('global', 1)!.friendPraiseCoin)) };
    },
  },
});
