import type { Player } from './Player';

interface Node {
  children: Node[];
  tab_suit?: { visible: boolean };
}

/** The store's tab of suits is laid out hidden. This shows it, and goes there. */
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
