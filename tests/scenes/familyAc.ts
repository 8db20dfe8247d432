/*
 * Shows a player without a family the families to join, an invitation and the steps to found one.
 */
import type { Player, World } from '#server/core/World';
import { families, familyOf } from '#server/family/register';
import { invite } from '#server/familyMembers';
import { scenes } from '../Scene';

function invited(world: World, player: Player): void {
  // The old family is deleted first, since the invitation is for a player who has none.
  families(world).delete(familyOf(world, player)!.id);
  invite(world, player, families(world).get('10004')!);
}

export default scenes(
  { open: 'familyAc.FamilyAcModule', given: invited },
  {
    recommended: { taps: ['.list[2]'] },
    invitations: { taps: ['.tab3', '.list[0]'] },
    agreement: { taps: ['.btnCreate'] },
    founding: { taps: ['.btnCreate', 'dialog.btnAgree'] },
  },
);
