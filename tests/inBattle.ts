import type { Player } from './Player';

/** The own figure and five partners on their seats, with three prayers. */
export const FULL_LINEUP = {
  seats: [1410001, 1400001, 1410003, 1410002, 1410004, 1410005],
  prayers: [1620001, 1620002, 1620003],
};

/** Starts a battle, of the main story unless another kind is named, and waits until its first wave is there. */
export async function enterBattle(player: Player, stageId: number, kind = 1): Promise<void> {
  await player.page.evaluate(`game.battle(${kind}, ${stageId})`);
  await player.waitForText('battle.htmlBout', /回合/);
}

/** Switches from normal speed to the highest. */
export async function speedUp(player: Player): Promise<void> {
  await player.tap('battle.btnRate');
  await player.waitForText('battle.imgRate', /x5/);
}

const TICKER = 'game.stage.app.ticker';

/**
 * Stops all animations, and with them the battle, in the first frame in which an expression is true in the page. Taps
 * still count. Otherwise the battle could end before a slow machine has made the next tap.
 */
export async function freezeWhen(player: Player, expression: string): Promise<void> {
  const stop = `Object.assign(${TICKER}, { autoStart: false }).stop()`;
  await player.page.waitForFunction(`(${expression}) && (${stop}, true)`);
}

export function unfreeze(player: Player): Promise<unknown> {
  return player.page.evaluate(`Object.assign(${TICKER}, { autoStart: true }).start()`);
}
