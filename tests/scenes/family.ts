import { BaseBuild } from '#rules/family';
import type { Player as Saved, World } from '#server/core/World';
import { families, familyOf, join } from '#server/family/register';
import type { Player } from '../Player';
import { type Scene, scenes } from '../Scene';

/** The player leads a large family of the folk, to which some have applied. */
function leadsMany(world: World, player: Saved): void {
  families(world).delete(familyOf(world, player)!.id);
  const { id } = families(world)
    .survey()
    .find(({ name }) => name === '蒲公英邮局')!;
  const family = families(world).get(id)!;
  join(world, player, family);
  for (const member of Object.values(family.members)) if (member.post === 1) member.post = 5;
  family.members[player.uid].post = 1;
  family.applicants = [990004, 990005, 990006];
  family.buildings[BaseBuild.GARDEN].open = true;
  family.buildings[BaseBuild.TAILOR].donate = 0;
}

/** The first scene on a page walks to the family's map; the later ones are there. */
const onMap = (...taps: string[]): Scene => ({
  async play(player: Player) {
    if (!(await player.page.evaluate("game.where('main.btnDonate')"))) await player.tap('main.btnFamily');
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
    orders: { ...onMap('main.btnOrder', 'dialog.txCount'), once: true },
  },
);
