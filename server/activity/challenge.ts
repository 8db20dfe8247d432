import { pb } from '#pb';
import { ACTIVITY, challengeDay, challengeEnds } from '#rules/activity';
import { DAY } from '#rules/day';
import { bySex, profile } from '../account';
import { row, table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { isEventOn } from '../eventWindow';
import { count, give, toItems } from '../item';

export const CHALLENGE_POINTS = 9900015;

const prizes = playerData('challenge', () => ({ paid: [] as number[] }));

/** Returns when the player's seven-day challenge starts, which is when the role is created. */
export const challengeStart = (player: Player): number => profile(player).regtime;

const endsOf = (player: Player) =>
  challengeEnds(challengeStart(player), row('global', 1)!.newbieChallengeTime);

/**
 * Returns the seconds until the next day of the player's challenge begins, or null when rewards can no longer be
 * claimed.
 */
export function untilNextDay(world: World, player: Player): number | null {
  const { now } = world.clock;
  return now < endsOf(player).rewards ? DAY - ((now - challengeStart(player) - 1) % DAY) : null;
}

/** The state of a player's seven-day challenge. The progress of its tasks is stored with all other tasks. */
export function challengeOf(world: World, player: Player) {
  const { now } = world.clock;
  const ends = endsOf(player);
  const days = [...table('newbieChallenge').values()];
  const reachedDays = days.slice(0, challengeDay(challengeStart(player), now) + 1);
  return {
    hasStarted: (taskId: number) => reachedDays.some((day) => day.taskId.includes(taskId)),
    isCounting: now < ends.progress,
    isRewarding: now < ends.rewards && isEventOn(ACTIVITY.CHALLENGE),
  };
}

/** Gives the player each prize that the player has enough points for, once. */
export function payPrizes(world: World, player: Player): void {
  const { paid } = prizes(player);
  for (const prize of table('newbieChallengeReward').values()) {
    const { v1: points, v2: needed } = prize.require;
    if (paid.includes(prize.id) || count(player, points) < needed) continue;
    paid.push(prize.id);
    const [{ id, cnt }] = give(world, player, toItems([bySex(player, prize.rewardFemale, prize.rewardMale)]));
    const { name } = row('suits', id) ?? row('itemBag', id)!;
    world.push(
      player,
      new pb.sc_system_notify({ desc: `挑战积分达到${needed}，获得了${name}${cnt > 1 ? `×${cnt}` : ''}！` }),
    );
  }
}
