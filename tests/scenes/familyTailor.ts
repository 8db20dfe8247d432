/*
 * Shows the tailor's temple and, through the HUT datum, its hut. The setup leaves one suit of each
 * complete and the next one begun, so both states can be opened.
 */
import { profile } from '#server/account';
import { piecesOfSuit } from '#server/clothes';
import type { Player as Saved, World } from '#server/core/World';
import { give } from '#server/item';
import { scenes } from '../Scene';

const HUT = { type: 0, lv: 2 };

/** Gives the player the first suit of each shop, and some pieces of the second. */
function hasBegun(world: World, player: Saved): void {
  // Pieces depend on the player's sex. Up to three are kept from each suit, so six at most join
  // the two whole suits.
  const begun = [2100042, 2100052].flatMap((id) => piecesOfSuit(id, profile(player).sex).slice(0, 3));
  give(
    world,
    player,
    [2100041, 2100051, ...begun].map((id) => ({ id, cnt: 1 })),
  );
}

export default scenes(
  { open: 'familyTailor.FamilyTailorModule', given: hasBegun },
  {
    temple: {},
    lastSuits: { taps: ['.suitPanel.btnRight', '.suitPanel.btnRight'] },
    exchanging: { taps: ['.suitPanel.list[1]'] },
    complete: { taps: ['.suitPanel.list[0]', '.makePanel.tab2'] },
    hut: { datum: HUT },
    making: { datum: HUT, taps: ['.suitPanel.list[1]'] },
  },
);
