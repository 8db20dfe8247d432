/*
 * Serves the draws of a timed event: it checks that the event is on, takes one ticket for each
 * draw, then draws from the event's pool.
 */
import { DRAW_EVENT, DRAW_TICKET, DRAW_TIMES } from '#rules/luckyDrawActivity';
import { POOL } from '#rules/prize';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { checkEventOn } from './eventWindow';
import { take } from './item';
import { draw } from './spirittree/draw';

export default feature({
  handlers: {
    activity_draw(world, player, { times }) {
      checkEventOn(DRAW_EVENT);
      if (times !== DRAW_TIMES.ONCE && times !== DRAW_TIMES.TEN)
        throw new GameError(REFUSED.AS_TOLD, '只能祈愿一次或十次');
      // Taken before the draws, so too few tickets mean no prize.
      take(world, player, [{ id: DRAW_TICKET, cnt: times }]);
      return { item: Array.from({ length: times }, () => draw(world, player, POOL.EVENT)) };
    },
  },
});
