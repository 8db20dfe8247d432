/*
 * Shows the family's dialogs as its chief, and leaving as a member. The setup moves the player
 * into a simulated family, and each scene then walks the map from wherever the page stands.
 */
import { BaseBuild, FamlyPost } from '#rules/family';
import type { Player as Saved, World } from '#server/core/World';
import { addMember, families, familyOf } from '#server/family/register';
import { allMaterials, take } from '#server/item';
import { moveInto } from '../inFamily';
import type { Player } from '../Player';
import { scenes } from '../Scene';

/** Makes the player the chief of a large family of simulated players. Some others have applied to join. */
function leadsMany(world: World, player: Saved): void {
  // The player's own family goes first, so that the player can join another.
  families(world).delete(familyOf(world, player)!.id);
  const { id } = families(world)
    .readOnlyValues()
    .find(({ name }) => name === '蒲公英邮局')!;
  // The search above reads only. The family is fetched again by its id because the lines below
  // change it.
  const family = families(world).get(id)!;
  addMember(world, player, family);
  // Former chiefs step down before the player is promoted, so the family ends up with one chief.
  for (const member of Object.values(family.members))
    if (member.post === FamlyPost.SHAIKH) member.post = FamlyPost.MEMBER;
  // This entry exists only once addMember has run.
  family.members[player.uid].post = FamlyPost.SHAIKH;
  family.applicants = [990004, 990005, 990006];
  family.buildings[BaseBuild.GARDEN].open = true;
  family.buildings[BaseBuild.TAILOR].donate = 0;
}

/** The first scene on a page goes to the family's map. The later ones are already there. */
const onMap = (...taps: string[]) => ({
  async play(player: Player) {
    // The donate button shows that the map is already open. Tapping the family button again is
    // then skipped.
    if (!(await player.page.evaluate("game.where('main.btnDonate')"))) await player.tap('main.btnFamily');
    await player.waitFor('main.btnDonate');
    for (const path of taps) await player.tap(path);
    await player.settle(40);
  },
});

export default scenes(
  { given: leadsMany },
  {
    members: onMap('main.btnInfo', 'dialog.members.list[1]'),
    appointing: onMap('main.btnInfo', 'dialog.members.list[1]', 'dialog.members.detail.btnAppoint'),
    applications: onMap('main.btnInfo', 'dialog.members.btnList'),
    conditions: onMap('main.btnInfo', 'dialog.members.btnCon'),
    buildings: onMap('main.btnDonate', 'dialog.buildings.list[0]'),
    donation: onMap('main.btnDonate', 'dialog.buildings.btnDonate'),
    rewards: onMap('main.btnDonate', 'dialog.buildings.btnLook'),
    orders: onMap('main.btnOrder', 'dialog.txCount'),
    lackingGoods: {
      async play(player, world, saved) {
        // The materials are taken before the dialog opens, so it shows the orders as lacking
        // goods.
        take(world, saved, allMaterials(saved));
        await onMap('main.btnOrder', 'dialog.list[0].btnDelivery').play(player);
      },
    },
    leaving: {
      // This replaces the shared setup, so the player joins without being made chief.
      given: (world, player) => moveInto(world, player, '蒲公英邮局'),
      ...onMap('main.btnInfo', 'dialog.members.btnLeave'),
    },
  },
);
