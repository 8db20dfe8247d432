import { feature } from './core/feature';
import { playerData } from './core/World';

/** Where the new-player guide left off; a newcomer has not begun. */
const guide = playerData('guide', () => ({ main: 0, step: 0 }));

export default feature({
  handlers: {
    get_new_player_guide(_world, player) {
      const { main, step } = guide(player);
      return { guideMainStep: main, guideSubStep: step };
    },
    advance_new_player_guide(_world, player, { guideMainStep, guideSubStep }) {
      Object.assign(guide(player), { main: guideMainStep, step: guideSubStep });
      return {};
    },
  },
});
