import type { Player as Saved, World } from '#server/core/World';
import { addMember, type Family, families, familyOf } from '#server/family/register';
import { range, roundsOn } from '#server/familyActivity/timetable';
import type { Player } from './Player';

/** Moves an advanced player from their own family to another one. */
export function moveInto(world: World, player: Saved, name: string): Family {
  families(world).delete(familyOf(world, player)!.id);
  const { id } = families(world)
    .readOnlyValues()
    .find((family) => family.name === name)!;
  addMember(world, player, families(world).get(id)!);
  return families(world).get(id)!;
}

export async function walkToFamily(player: Player): Promise<void> {
  if (!(await player.page.evaluate("game.where('main.btnDonate')"))) await player.tap('main.btnFamily');
  await player.waitFor('main.btnDonate');
}

const DAY = 86400;

/** Returns the time when that kind of activity opens next, after today. */
export function nextOpening(world: World, kind: number): number {
  const rounds = range(7).flatMap((days) => roundsOn(kind, world.clock.now + (days + 1) * DAY));
  return rounds[0].startTime;
}
