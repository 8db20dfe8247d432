/*
 * Follows a visitor from the opening notice through sign-in to the server list. The tap lists
 * build on each other, so a changed first step carries over to the later scenes.
 */
import type { Player } from '../Player';
import { scenes } from '../Scene';

const TO_START = ['dialog.btnSure'];
const TO_SIGN_IN = [...TO_START, '.boxStart.txTips'];

async function signIn(player: Player): Promise<void> {
  await player.write('.inputZh', '620001');
  await player.write('.inputPw', 'flower');
  await player.tap('.btnLogin');
  // Callers may tap the server image as soon as this returns.
  await player.waitFor('.imgServer');
}

export default scenes(
  { as: 'visitor' },
  {
    notice: { play: (player) => player.waitFor('dialog.btnSure') },
    signIn: { taps: TO_SIGN_IN },
    register: { taps: [...TO_SIGN_IN, '.btnRegister'] },
    server: { taps: TO_SIGN_IN, play: signIn },
    servers: { taps: TO_SIGN_IN, play: (player) => signIn(player).then(() => player.tap('.imgServer')) },
  },
);
