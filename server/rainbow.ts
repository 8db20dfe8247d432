/*
 * Stores a start and an end time for each player and works out the remaining seconds and the on or
 * off state from them when asked. The same state is sent in the entry data and after each
 * extension.
 */
import { pb } from '#pb';
import { describeEntry } from './account';
import { feature } from './core/feature';
import { type Player, playerData, type World } from './core/World';

const rainbow = playerData('rainbow', () => ({ startTime: 0, endTime: 0 }));

/** Seconds of rainbow time that the player has left. During rainbow time, harvests count double. */
export function rainbowLeft(world: World, player: Player): number {
  const { startTime, endTime } = rainbow(player);
  return world.clock.secondsLeft(endTime, endTime - startTime);
}

export function extendRainbow(world: World, player: Player, seconds: number): void {
  const time = rainbow(player);
  // A period that has run out restarts at the current time, while a running one keeps its start:
  // 100 seconds left plus 60 makes 160.
  if (rainbowLeft(world, player) === 0) time.startTime = time.endTime = world.clock.now;
  time.endTime += seconds;
  world.push(player, new pb.sc_rainbow_enable_notify(stateOf(world, player)));
}

function stateOf(world: World, player: Player) {
  const duration = rainbowLeft(world, player);
  return { state: duration > 0 ? 1 : 0, startTime: rainbow(player).startTime, duration };
}

describeEntry((world, player) => ({ rInfo: new pb.RainbowInfo(stateOf(world, player)) }));

export default feature({});
