import { SCIENCE_OPENED } from '#rules/scienceTree';
import { dragMapTo } from './dragMapTo';
import type { Player } from './Player';

export const SCIENCE = 'scienceTree.ScienceTreeModule';

/** The data of a player who has, or has not, opened the science tree. */
export const treeOpened = (isOpen: boolean) => ({
  clientData: { values: { [SCIENCE_OPENED.id]: isOpen ? SCIENCE_OPENED.value : 0 } },
});

/** Drags the map to the science tree, which is in a far corner of the garden. */
export const goToTree = (player: Player) => dragMapTo(player, 'scienceTree');
