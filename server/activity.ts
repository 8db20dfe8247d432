import { RED_POINT, staminaWindows, todayAt } from '#rules/activity';
import { CHALLENGE_POINTS, challengeStart, payPrizes } from './activity/challenge';
import { levelHandlers } from './activity/levels';
import { signInHandlers } from './activity/signIn';
import { staminaHandlers } from './activity/stamina';
import { feature } from './core/feature';
import { row } from './core/tables';
import type { World } from './core/World';
import { give } from './item';
import { pushRedPoint } from './redPoint';
import { tellTaskChanges } from './task';

const MIDNIGHT = '24:00';
const ADVANCED_POINTS = 36;

/** Seconds until a new day or the edge of a stamina window changes red points while nobody does anything. */
function untilChange(world: World): number {
  const { now } = world.clock;
  const edges = staminaWindows(row('global', 1)!.RewardTime).flatMap(([start, end]) => [
    todayAt(start, now),
    todayAt(end, now) + 1,
  ]);
  return Math.min(...edges.filter((time) => time > now), todayAt(MIDNIGHT, now)) - now;
}

function tellRedPoints(world: World): void {
  for (const player of world.playersOnline())
    for (const id of [RED_POINT.SIGN_IN, RED_POINT.STAMINA, RED_POINT.CHALLENGE])
      pushRedPoint(world, player, id);
}

/** The standing activities of the welfare window. */
export default feature({
  handlers: {
    ...signInHandlers,
    ...staminaHandlers,
    ...levelHandlers,
    get_seven_day_accumulate_reward_status(world, player) {
      // The client takes a task of a reached day that it does not know for claimed.
      tellTaskChanges(world, player);
      // It may have been lit until the time to claim rewards ran out.
      pushRedPoint(world, player, RED_POINT.CHALLENGE);
      return { startTime: challengeStart(player) };
    },
  },
  advanced: (world, player) => give(world, player, [{ id: CHALLENGE_POINTS, cnt: ADVANCED_POINTS }]),
  start(world) {
    world.clock.every(
      () => untilChange(world),
      () => tellRedPoints(world),
    );
    world.onDeed(({ player, kind, target }) => {
      if (kind === 'gain' && target === CHALLENGE_POINTS) payPrizes(world, player);
      if (kind !== 'level' && kind !== 'pay') return;
      for (const id of [RED_POINT.LEVELS, RED_POINT.GROW_PLAN]) pushRedPoint(world, player, id);
    });
  },
});
