import { SCIENCE_OPENED } from '#rules/scienceTree';
import { dragMapTo } from './dragMapTo';
import type { Player } from './Player';

export const SCIENCE = 'scienceTree.ScienceTreeModule';

/** What a player's record holds who has, or has not, opened the science tree. */
export const treeOpened = (isOpen: boolean) => ({
  clientData: { values: { [SCIENCE_OPENED.id]: isOpen ? SCIENCE_OPENED.value : 0 } },
});

/** The tree stands in a far corner of the garden: the player drags the map there. */
export const goToTree = (player: Player) => dragMapTo(player, 'scienceTree');
