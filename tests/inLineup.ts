import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { pb } from '#pb';
import { row, table } from '#server/core/tables';
import type { Player as Saved, World } from '#server/core/World';
import lineup from '#server/formation';
import { leadOf } from '#server/role';
import type { Player } from './Player';

/** Gives the player's own character all female forms, and with them all prayers. */
export function learnPrayers(player: Saved): void {
  const forms = [...table('godprayBase').values()].filter(({ SkinId }) => SkinId % 2 === 1);
  leadOf(player).allPray = forms.map(({ SkinId }) => SkinId);
}

/** Adds four partners, who are all in the team, and two prayers. */
export function withTeam(world: World, player: Saved): void {
  const { set_lineup_panel, set_god_pray_skill } = lineup.handlers!;
  learnPrayers(player);
  for (const [slot, roleId] of [1410001, 1410004, 1410007, 1410010].entries()) {
    set_lineup_panel!(world, player, new pb.cs_set_lineup_panel({ pos: slot + 2, roleId }));
  }
  set_god_pray_skill!(world, player, new pb.cs_set_god_pray_skill({ skillId: [1620001, 1620002, 0] }));
}

/** Presses one thing and moves to the middle of another, without letting go. */
export async function carry(player: Player, from: string, to: string): Promise<void> {
  await player.press(from);
  const { x, y, width, height } = (await player.page.evaluate((path) => window.game.where(path), to))!;
  await player.page.mouse.move(x + width / 2, y + height / 2, { steps: 4 });
}

export async function drag(player: Player, from: string, to: string): Promise<void> {
  await carry(player, from, to);
  await player.page.mouse.up();
}

/** The data that the stage panel needs of a stage. A page can only receive plain data, not the client's own object. */
export const stageRecord = (id: number) => ({ id, xlsData: row('stageBase', id) }) as StageInfo;

/** Shows the sweep buttons of the open stage panel. No stage offers them yet. */
export function uncoverSweep(player: Player): Promise<unknown> {
  return player.page.evaluate(`(function uncover(node) {
    if (node.boxSweep) node.boxSweep.visible = true;
    else node.children.forEach(uncover);
  })(game.stage)`);
}
