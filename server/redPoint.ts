import { pb } from '#pb';
import { feature } from './core/feature';
import { Registry } from './core/Registry';
import { Transaction } from './core/Transaction';
import type { Player, World } from './core/World';

type IsLit = (world: World, player: Player) => boolean;
const rules = new Registry<number, IsLit>('red point');

/**
 * Registers the function that decides whether a red point (a mark on a button) is lit. Call it while the module loads.
 */
export function redPoint(id: number, isLit: IsLit): void {
  rules.set(id, isLit);
}

const isPointLit = (world: World, player: Player, id: number) => rules.get(id)?.(world, player) ?? false;

export const redPoints = (): number[] => [...rules.keys()];

export function litPoints(world: World, player: Player): number[] {
  return redPoints().filter((id) => isPointLit(world, player, id));
}

/** Notifies the player whether the red point is lit now. */
export function pushRedPoint(world: World, player: Player, id: number): void {
  Transaction.beforeCommit(`red point ${id} of ${player.uid}`, () => {
    const news = isPointLit(world, player, id) ? { point: id } : { remove: id };
    world.push(player, new pb.sc_system_red_point_notify(news));
  });
}

export default feature({
  handlers: {
    flush_system_red_point: (world, player, { pointTypes }) => ({
      points: [...new Set(pointTypes)].filter((id) => isPointLit(world, player, id)),
    }),
  },
});
