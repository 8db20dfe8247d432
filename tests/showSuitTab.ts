import type { Player } from './Player';

interface Node {
  children: Node[];
  tab_suit?: { visible: boolean };
}

/** Shows the suits tab of the store, which the layout hides, and opens it. */
export async function showSuitTab(player: Player): Promise<void> {
  await player.page.evaluate(() => {
    const nodes = [window.game.stage as unknown as Node];
    for (const { tab_suit, children } of nodes) {
      if (tab_suit) tab_suit.visible = true;
      nodes.push(...children);
    }
  });
  await player.tap('.tab_suit');
}
