import { familyOf } from '#server/family/register';
import { pickingRound } from '#server/familyActivity/timetable';
import { picking } from '#server/familyPickItem';
import { moveInto, walkToFamily } from '../inFamily';
import { scenes } from '../Scene';

export default scenes(
  {},
  {
    round: {
      given: (world, player) => moveInto(world, player, '月光面包房'),
      async play(player, world, saved) {
        // Opens the activity at once, not at its usual time, since all scenes share one clock.
        world.runTransaction(() =>
          picking.open(world, familyOf(world, saved)!, pickingRound(world.clock.now)),
        );
        await walkToFamily(player);
        await player.waitFor('familyActivity.basket');
        await player.settle(40);
      },
      once: true,
    },
  },
);
