/*
 * Shows the exploration teams being chosen, away and back. Trips are begun through the server's
 * handler and then aged by moving their end times, so no scene has to wait for one.
 */
import { pb } from '#pb';
import adventureMission from '#server/adventureMission';
import type { Player as Saved, World } from '#server/core/World';
import { scenes } from '../Scene';

/**
 * The taps open a place, take the first in the list and confirm. For place 2 the first path is
 * '.role_2'.
 */
const pick = (place: number) => [`.role_${place}`, '.list[0]', '.btnSure'];

function send(world: World, player: Saved, plan: Partial<pb.cs_begin_explore_chapter>): void {
  adventureMission.handlers!.begin_explore_chapter!(world, player, new pb.cs_begin_explore_chapter(plan));
}

/** Team A is back, and team B most of its way along. */
function underway(world: World, player: Saved): void {
  send(world, player, { team: 0, exploreId: 2900001, time: 2, roleId: [1410001, 1410002, 1410003] });
  send(world, player, { team: 1, exploreId: 2900002, time: 4, roleId: [1410004, 1410005, 1410006] });
  const { trips } = player.data.exploration as { trips: Record<number, { endTime: number }> };
  // Takes 10800 seconds off both trips. That ends the one sent with time 2, while the one with
  // time 4 still runs.
  for (const trip of Object.values(trips)) trip.endTime -= 3 * 3600;
}

export default scenes(
  { open: 'adventureMission.AdventureMissionModule' },
  {
    tooWeak: { taps: pick(0) },
    preparing: { taps: [...pick(0), ...pick(2), '.preparePanel.btnUp'] },
    back: { given: underway },
    away: { given: underway, taps: ['.listTeam[1]'] },
    taken: { given: underway, taps: ['.listTeam[2]'] },
    first: { as: 'newcomer' },
  },
);
