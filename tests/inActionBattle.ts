import type { Player } from './Player';

export const BATTLE = 'battle.BattleModule';
export const skill = (place: number) => `${BATTLE}.skillComp.list[${place}]`;

/** An expression that is true in the page while the player can pick a skill. */
const IS_ASKED = `game.reachStill('${skill(0)}') && game.stage.children.some((layer) =>
  layer.getChildByName('${BATTLE}')?.skillComp.list.mouseEnabled)`;

/** Waits until the player can pick a skill, or the battle is over. Returns whether the battle continues. */
export async function waitForTurn(player: Player): Promise<boolean> {
  const next = `game.where('${BATTLE}.result') ? 'over' : (${IS_ASKED}) && 'asked'`;
  return (await (await player.page.waitForFunction(next)).jsonValue()) === 'asked';
}

/** Picks the great skill, if that is wanted and there is enough energy for it, or else the normal one. */
export async function pick(player: Player, wantsGreat = true): Promise<void> {
  const isMasked = await player.page.evaluate(`game.where('${skill(1)}.imgMask')`);
  await player.tap(skill(wantsGreat && !isMasked ? 1 : 0));
}

/** Plays the battle to its end, at the higher speed. */
export async function playToTheEnd(player: Player): Promise<void> {
  const button = `${BATTLE}.setComp.btnSpeed`;
  if (/speed_0/.test(await player.waitForText(button, /speed/))) await player.tap(button);
  while (await waitForTurn(player)) await pick(player);
}
