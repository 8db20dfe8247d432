import type { Player } from '../../../tests/Player';

export const LOGIN = 'login2.LoginModule';
export const PASSWORD = 'flowers&trees';

/** Opens the login form and fills it in. */
export async function fillIn(player: Player, account: string): Promise<void> {
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  await player.write(`${LOGIN}.inputZh`, account);
  await player.write(`${LOGIN}.inputPw`, PASSWORD);
}

/** Signs in and enters the suggested server. */
export async function signIn(player: Player): Promise<void> {
  await player.tap(`${LOGIN}.btnLogin`);
  await player.tap(`${LOGIN}.boxServer.txTips`);
}
