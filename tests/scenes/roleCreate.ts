/*
 * Takes a new visitor through sign-up to the naming panel and on to the choice of shape. The
 * shared taps end at the sign-in form, where signUp begins.
 */
import type { Player } from '../Player';
import { scenes } from '../Scene';

const NAMING = '._mcEnterNamePanel.btnSure';

/** Signs in with a new account. Players without a role get to this screen. */
async function signUp(player: Player, account: string): Promise<void> {
  await player.write('.inputZh', account);
  await player.write('.inputPw', 'flower');
  await player.tap('.btnLogin');
  await player.tap('.boxServer.txTips');
}

async function reachName(player: Player, account: string): Promise<void> {
  await signUp(player, account);
  await player.skipStoriesUntil(`game.reach('${NAMING}')`);
}

export default scenes(
  { as: 'visitor', taps: ['dialog.btnSure', '.boxStart.txTips'] },
  {
    name: { play: (player) => reachName(player, '620011') },
    shape: {
      async play(player) {
        // Uses a different account from the name scene, because an account is new only once.
        await reachName(player, '620012');
        await player.tap(NAMING);
        // More story may play after the name is confirmed, so it is skipped until the create
        // button can be reached.
        await player.skipStoriesUntil(`game.reach('.btnCreate')`);
      },
    },
  },
);
