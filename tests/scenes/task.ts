/*
 * Defines the scenes of the task dialogs. Unless a scene names its own panel, it opens the module
 * for a player whose task data `busyDay` has filled in, and then applies its taps and its `play`
 * step.
 */
import { dayOf } from '#rules/day';
import type { Player, World } from '#server/core/World';
import { scenes } from '../Scene';

const [ACCEPTED, REWARDED] = [1, 3];

/** Half a day's work is done, and the first chest is open. */
function busyDay(world: World, player: Player): void {
  // Makes [id, entry] pairs, so that both groups fit into one list for `Object.fromEntries`: 13
  // becomes [13, { state: 1, base: 0 }].
  const state = (state: number, ids: number[]) => ids.map((id) => [id, { state, base: 0 }]);
  const open = [
    ...state(ACCEPTED, [13, 1001, 1004, 3001, 3002]),
    ...state(REWARDED, [4001, 3003, 3004, 3005, 3006, 3007, 3008, 3012, 3013, 3015]),
  ];
  Object.assign(player.data, {
    tasks: {
      day: dayOf(world.clock.now),
      done: Object.fromEntries(Array.from({ length: 12 }, (_, index) => [index + 1, true])),
      open: Object.fromEntries(open),
    },
  });
  // The harvests come after the assignment, because that replaces the whole `tasks` object and
  // would drop anything counted in it before.
  world.emitAction(player, 'harvest', 1300001, 24);
  world.emitAction(player, 'harvest', 700001, 4);
}

export default scenes(
  { open: 'task.TaskModule', given: busyDay },
  {
    main: {},
    daily: { taps: ['.mcDailyTab'] },
    chestTip: {
      taps: ['.mcDailyTab'],
      play: (player) => player.press('.mcDiaryTalkPanel.mcActivePanel.chest2'),
    },
    detail: { open: 'task.TaskDetailPanel', datum: 13 },
    chestOpened: { taps: ['.mcDailyTab', '.mcDiaryTalkPanel.mcActivePanel.chest1'], once: true },
    first: { as: 'newcomer', given: undefined },
  },
);
