/*
 * Puts four random events at different points of their course, then shows the figures on the map
 * and the event panels. Each panel scene picks its event by datum.
 */
import { update } from '#proto/fields';
import { type Player, trackPlayerData, type World } from '#server/core/World';
import { take } from '#server/item';
import { scenes } from '../Scene';

const [KITE, SNACK, CLOUD, YAWN] = [1001, 1002, 1003, 1015];
const BERRY = 710004;
const HOUR = 3600;

function visitors(world: World, player: Player): void {
  const { now } = world.clock;
  // Builds a key and value pair for Object.fromEntries. Step 2 of event 1001 becomes task 100102.
  // The extra fields are spread last, so they override the default status and times.
  const at = (eventId: number, step: number, more: object = {}) => {
    const times = { taskEndTime: now + HOUR / 2, eventEndTime: now + 24 * HOUR };
    return [eventId, { eventId, taskId: eventId * 100 + step, status: 0, choice: 0, ...times, ...more }];
  };
  const running = [at(KITE, 2), at(SNACK, 3), at(CLOUD, 1, { status: 1 }), at(YAWN, 1, { taskEndTime: 0 })];
  take(world, player, [{ id: BERRY, cnt: 46 }]);
  trackPlayerData(player, ['randomEvents']);
  // The quiet time runs an hour ahead, beyond the half hour left on the running tasks.
  update(player.data, { randomEvents: { running: Object.fromEntries(running), quietUntil: now + HOUR } });
}

export default scenes(
  { given: visitors },
  {
    figures: { play: (player) => player.waitFor(`event.${YAWN}`) },
    story: { open: 'randomEvent.RandomEventPlotPanel', datum: SNACK },
    heard: { open: 'randomEvent.RandomEventPlotPanel', datum: CLOUD },
    goods: { open: 'randomEvent.RandomEventInfoPanel', datum: KITE },
    reward: {
      open: 'randomEvent.RandomEventRewardPanel',
      datum: { eventID: KITE, rewardArr: [{ itemId: 9900002, itemCnt: 50 }] },
    },
  },
);
