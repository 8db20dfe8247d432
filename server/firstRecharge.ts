import { feature } from './core/feature';
import { playerData } from './core/World';

/** The gift for the first recharge: 1 once it was paid for, and once it was claimed. */
const gift = playerData('firstRecharge', () => ({ buyStatus: 0, rewardStatus: 0 }));

export default feature({
  handlers: {
    get_first_recharge_gift_info: (_world, player) => gift(player),
  },
  start(world) {
    world.onDeed(({ player, kind }) => {
      if (kind === 'pay') gift(player).buyStatus = 1;
    });
  },
});
