import { DAY, weekOf } from '#rules/day';
import { levelOf, profile } from './account';
import { feature } from './core/feature';
import { dailyData, type Player, playerData, type World } from './core/World';
import { areFriends, giveGift, hasBlocked, maySendFriendRequest, sendFriendRequest } from './friends';
import { renewGarden } from './gardens/furnish';
import { isGuided } from './guide/pupil';
import { beforeVisit, tellVisitors } from './home';
import { hasLikedToday, like } from './homeVisit';
import { sendMail } from './mail';
import { homeKey, playersOn } from './map';
import { LETTERS } from './neighbourLife/letters';
import { isNeighbour, NEIGHBOURS } from './neighbours/profiles';

/** Seconds between two neighbours' visits to a player. */
const VISIT_PAUSE = 180;
/** Minimum seconds before a neighbour's garden is tended again. */
const GARDEN_PAUSE = 600;
/** The level at which the friend screen opens. */
const FRIENDS_LEVEL = 4;
const APPLICATIONS_A_DAY = 3;

const gardenCare = playerData('chores', () => ({ round: 0, at: 0 }));
/** Neighbours who have sent the player a friend request. None of them sends a second one. */
const friendRequests = playerData('courted', () => ({ by: [] as number[] }));
const visitsToday = dailyData('callers', () => ({ came: 0, applied: 0 }));
/** Number of letters that the player got from neighbours, and the week of the last one. */
const letters = playerData('letters', () => ({ written: 0, week: 0 }));

/** Tends a neighbour's garden if that was not done lately. Called only when a player is there to see it. */
function tendIfDue(world: World, owner: Player): void {
  if (!isNeighbour(owner)) return;
  const done = gardenCare(owner);
  if (world.clock.now - world.clock.zeroIfFuture(done.at) < GARDEN_PAUSE) return;
  done.at = world.clock.now;
  tellVisitors(world, owner, renewGarden(world, owner, ++done.round));
}
beforeVisit(tendIfDue);

/** Order in which the neighbours visit a player. A new player's friends and strangers alternate. */
const VISIT_ORDER = [0, 3, 1, 4, 2, 5, 6, 7, 8, 9, 10, 11].map((index) => NEIGHBOURS[index].uid);

/**
 * Lets the next neighbour visit who has not come today: a friend leaves a gift, a stranger sends a friend request.
 */
function sendVisitor(world: World, player: Player): void {
  const today = visitsToday(world, player);
  while (today.came < VISIT_ORDER.length) {
    const caller = world.player(VISIT_ORDER[today.came++]);
    if (areFriends(world, player, caller.uid)) {
      if (!hasLikedToday(world, caller, player.uid)) like(world, caller, player);
      giveGift(world, caller, player.uid);
      return;
    }
    const { by } = friendRequests(player);
    if (
      today.applied < APPLICATIONS_A_DAY &&
      !by.includes(caller.uid) &&
      maySendFriendRequest(world, caller, player)
    ) {
      today.applied++;
      by.push(caller.uid);
      sendFriendRequest(world, caller, player);
      return;
    }
  }
}

/** Number of the week for the player's letters. It changes on a different weekday for different players. */
const postalWeek = (world: World, { uid }: Player) => weekOf(world.clock.now + (uid % 7) * DAY);

/** Sends the player this week's letter from a neighbour, unless the player has blocked that neighbour. */
function sendLetter(world: World, player: Player): void {
  const post = letters(player);
  const week = postalWeek(world, player);
  if (post.week === week) return;
  post.week = week;
  const { from, title, content, reward } = LETTERS[post.written++ % LETTERS.length];
  if (hasBlocked(player, from)) return;
  const { nick } = profile(world.player(from));
  sendMail(world, player, { title, content: `${content}\n——${nick}`, rewards: [reward] });
}

function visitPlayers(world: World): void {
  world.forEachOnline('visit and post', (player) => {
    if (levelOf(player) < FRIENDS_LEVEL || isGuided(player)) return;
    sendVisitor(world, player);
    sendLetter(world, player);
  });
  for (const { uid } of NEIGHBOURS) {
    const owner = world.player(uid);
    if (playersOn(world, homeKey(owner)).some((each) => each !== owner)) tendIfDue(world, owner);
  }
}

/** Neighbours visit players, write letters and tend their own gardens, so that a lone player has company. */
export default feature({
  newPlayer(world, player) {
    if (isNeighbour(player)) gardenCare(player).at = world.clock.now;
    // No letter in the first week, because new players already have the welcome mails.
    else letters(player).week = postalWeek(world, player);
  },
  start: (world) => world.clock.every(VISIT_PAUSE, () => visitPlayers(world)),
});
