import { DAY, weekOf } from '#rules/day';
import { levelOf, profile } from './account';
import { feature } from './core/feature';
import { dailyData, type Player, playerData, type World } from './core/World';
import { apply, areFriends, giveGift, keepsAway, mayApply } from './friends';
import { tend } from './gardens/furnish';
import { isGuided } from './guide/pupil';
import { beforeVisit, tellVisitors } from './home';
import { hasLikedToday, like } from './homeVisit';
import { sendMail } from './mail';
import { homeKey, playersOn } from './map';
import { LETTERS } from './neighbourLife/letters';
import { isNeighbour, NEIGHBOURS } from './neighbours';

/** Seconds between two callers, and between two rounds through a garden. */
const CALL_PAUSE = 180;
const GARDEN_PAUSE = 600;
/** The level at which the friend screen opens. */
const SOCIABLE_FROM = 4;
const APPLICATIONS_A_DAY = 3;

const chores = playerData('chores', () => ({ round: 0, at: 0 }));
/** The neighbours who have applied to a player. Nobody asks twice. */
const courted = playerData('courted', () => ({ by: [] as number[] }));
const callers = dailyData('callers', () => ({ came: 0, applied: 0 }));
/** How many letters the neighbours have written to a player, and in which week the last one. */
const letters = playerData('letters', () => ({ written: 0, week: 0 }));

/** A garden is looked after only while somebody looks at it. */
function tendIfDue(world: World, owner: Player): void {
  if (!isNeighbour(owner)) return;
  const done = chores(owner);
  if (world.clock.now - world.clock.past(done.at) < GARDEN_PAUSE) return;
  done.at = world.clock.now;
  tellVisitors(world, owner, tend(world, owner, ++done.round));
}
beforeVisit(tendIfDue);

/** Friends and strangers take turns. */
const CALLERS = [0, 3, 1, 4, 2, 5, 6, 7, 8, 9, 10, 11].map((index) => NEIGHBOURS[index].uid);

/** The next neighbour who has not called today does so: a friend leaves a gift, a stranger applies. */
function receiveCaller(world: World, player: Player): void {
  const today = callers(world, player);
  while (today.came < CALLERS.length) {
    const caller = world.player(CALLERS[today.came++]);
    if (areFriends(world, player, caller.uid)) {
      if (!hasLikedToday(world, caller, player.uid)) like(world, caller, player);
      giveGift(world, caller, player.uid);
      return;
    }
    const { by } = courted(player);
    if (today.applied < APPLICATIONS_A_DAY && !by.includes(caller.uid) && mayApply(world, caller, player)) {
      today.applied++;
      by.push(caller.uid);
      apply(world, caller, player);
      return;
    }
  }
}

/** Not everybody's post comes on the same day of the week. */
const postalWeek = (world: World, { uid }: Player) => weekOf(world.clock.now + (uid % 7) * DAY);

/** One of the neighbours writes each week, unless the player keeps that one away. */
function bringPost(world: World, player: Player): void {
  const post = letters(player);
  const week = postalWeek(world, player);
  if (post.week === week) return;
  post.week = week;
  const { from, title, content, reward } = LETTERS[post.written++ % LETTERS.length];
  if (keepsAway(player, from)) return;
  const { nick } = profile(world.player(from));
  sendMail(world, player, { title, content: `${content}\n——${nick}`, rewards: [reward] });
}

function makeRound(world: World): void {
  world.forEachOnline('visit and post', (player) => {
    if (levelOf(player) < SOCIABLE_FROM || isGuided(player)) return;
    receiveCaller(world, player);
    bringPost(world, player);
  });
  for (const { uid } of NEIGHBOURS) {
    const owner = world.player(uid);
    if (playersOn(world, homeKey(owner)).some((each) => each !== owner)) tendIfDue(world, owner);
  }
}

/** What the neighbours do by themselves, so that one player alone has company. */
export default feature({
  newPlayer(world, player) {
    if (isNeighbour(player)) chores(player).at = world.clock.now;
    // Newcomers have letters enough in their first days.
    else letters(player).week = postalWeek(world, player);
  },
  start: (world) => world.clock.every(CALL_PAUSE, () => makeRound(world)),
});
