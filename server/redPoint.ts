import { pb } from '#pb';
import { feature } from './core/feature';
import type { Player, World } from './core/World';

type IsLit = (world: World, player: Player) => boolean;
const rules = new Map<number, IsLit>();

/** Says when a red point is lit. It is judged whenever a client asks. Call it while the module loads. */
export function redPoint(id: number, isLit: IsLit): void {
  rules.set(id, isLit);
}

export function litPoints(world: World, player: Player): number[] {
  return [...rules].filter(([, isLit]) => isLit(world, player)).map(([id]) => id);
}

/** Tells a player unasked how a red point now stands. */
export function pushRedPoint(world: World, player: Player, id: number): void {
  const isLit = rules.get(id)?.(world, player) ?? false;
  world.push(player, new pb.sc_system_red_point_notify(isLit ? { point: id } : { remove: id }));
}

export default feature({
  handlers: {
    flush_system_red_point: (world, player, { pointTypes }) => ({
      points: litPoints(world, player).filter((id) => pointTypes.includes(id)),
    }),
  },
});
