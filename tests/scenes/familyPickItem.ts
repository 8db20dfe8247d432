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
        // All scenes share one clock, so this family picks out of turn.
        world.change(() => picking.open(world, familyOf(world, saved)!, pickingRound(world.clock.now)));
        await walkToFamily(player);
        await player.waitFor('familyActivity.basket');
        await player.settle(40);
      },
      once: true,
    },
  },
);
