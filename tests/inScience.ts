import { SCIENCE_OPENED } from '#rules/scienceTree';
import type { Player } from './Player';

export const SCIENCE = 'scienceTree.ScienceTreeModule';

/** What a player's record holds who has, or has not, opened the science tree. */
export const treeOpened = (isOpen: boolean) => ({
  clientData: { values: { [SCIENCE_OPENED.id]: isOpen ? SCIENCE_OPENED.value : 0 } },
});

/** The tree stands in a far corner of the garden. */
export async function goToTree(player: Player, uid: number): Promise<void> {
  await player.page.evaluate((own) => window.game.visit(own, { x: 900, y: 500 }), uid);
  await player.waitFor('scienceTree');
}
