/*
 * Shows the prayer window while the lead role wears another form, and steps to the forms on either
 * side.
 */
import { update } from '#proto/fields';
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { leadOf } from '#server/role';
import { scenes } from '../Scene';

const FORM = 1400005;
const A_PIECE_OF_ITS_SUIT = 110561;

function wearsAForm(world: World, player: Player): void {
  const lead = leadOf(player);
  // The worn form is also listed among those owned, beside the lead's own id, so the two fields
  // agree.
  update(lead, { allPray: [lead.id, FORM], curPray: FORM });
  give(world, player, [{ id: A_PIECE_OF_ITS_SUIT, cnt: 1 }]);
}

export default scenes(
  { open: 'pray.PrayModule', given: wearsAForm },
  {
    worn: {},
    first: { taps: ['.btnLeft'] },
    locked: { taps: ['.btnRight'] },
    details: { taps: ['.btnOpen'] },
    suit: { taps: ['.btnBuy'] },
  },
);
