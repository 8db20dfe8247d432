import { RED_POINT, staminaWindows, todayAt } from '#rules/activity';
import { CHALLENGE_POINTS, challengeStart, payPrizes, untilNextDay } from './activity/challenge';
import { levelHandlers } from './activity/levels';
import { signInHandlers } from './activity/signIn';
import { staminaHandlers } from './activity/stamina';
import { feature } from './core/feature';
import { row } from './core/tables';
import type { Player, World } from './core/World';
import { give } from './item';
import { pushRedPoint } from './redPoint';
import { tellTaskChanges } from './task';

const MIDNIGHT = '24:00';
const ADVANCED_POINTS = 36;

/**
 * Returns the seconds until a red point (a mark on a button) can change without an action of the player: at midnight,
 * or when a time window for free stamina opens or closes.
 */
function secondsUntilChange(world: World): number {
  const { now } = world.clock;
  const edges = staminaWindows(row('global', 1)!.RewardTime).flatMap(([start, end]) => [
    todayAt(start, now),
    todayAt(end, now) + 1,
  ]);
  return Math.min(...edges.filter((time) => time > now), todayAt(MIDNIGHT, now)) - now;
}

function tellRedPoints(world: World): void {
  world.forEachOnline('red points', (player) => {
    for (const id of [RED_POINT.SIGN_IN, RED_POINT.STAMINA, RED_POINT.CHALLENGE])
      pushRedPoint(world, player, id);
  });
}

/**
 * Sets a timer for the next day of the seven-day challenge, when the player gets new tasks. The days of the challenge
 * begin at the time of day at which the player's role was created.
 */
function scheduleChallengeDay(world: World, player: Player): void {
  const wait = untilNextDay(world, player);
  if (wait === null) return;
  world.clock.after(wait, () => {
    if (world.isOnline(player.uid)) {
      tellTaskChanges(world, player);
      pushRedPoint(world, player, RED_POINT.CHALLENGE);
    }
    scheduleChallengeDay(world, player);
  });
}

/** The permanent activities in the welfare window: sign-in, free stamina, level rewards and the seven-day challenge. */
export default feature({
  handlers: {
    ...signInHandlers,
    ...staminaHandlers,
    ...levelHandlers,
    get_seven_day_accumulate_reward_status(world, player) {
      // Sends the tasks of newly reached days first. The client shows a task as claimed if it has not received it.
      tellTaskChanges(world, player);
      return { startTime: challengeStart(player) };
    },
  },
  newPlayer: scheduleChallengeDay,
  advanced: (world, player) => give(world, player, [{ id: CHALLENGE_POINTS, cnt: ADVANCED_POINTS }]),
  start(world) {
    for (const player of world.players.values()) scheduleChallengeDay(world, player);
    world.clock.every(
      () => secondsUntilChange(world),
      () => tellRedPoints(world),
    );
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'gain' && target === CHALLENGE_POINTS) payPrizes(world, player);
      if (!['level', 'pay', 'lose pet card'].includes(kind)) return;
      for (const id of [RED_POINT.LEVELS, RED_POINT.GROW_PLAN]) pushRedPoint(world, player, id);
    });
  },
});
