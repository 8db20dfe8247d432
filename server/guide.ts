import { feature } from './core/feature';
import { type Player, playerData } from './core/World';

/** Where the new-player guide left off; a newcomer has not begun. */
const guide = playerData('guide', () => ({ main: 0, step: 0 }));

/** The position of a player whose guide has ended. */
const IDLE = 99;

/** Whether the guide leads the player by the hand right now. */
export function isGuided(player: Player): boolean {
  const { main } = guide.survey(player);
  return main > 0 && main < IDLE;
}

export const isInGuide = (player: Player, main: number) => guide(player).main === main;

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
