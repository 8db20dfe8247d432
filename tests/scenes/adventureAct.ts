/*
 * Opens the trials, or the stages or vault that the datum names. One scene waits for a monster's
 * name.
 */
import { scenes } from '../Scene';

const [FIRE, VAULT] = [301, 501];

export default scenes(
  { open: 'adventureAct.AdventureActModule' },
  {
    trials: {},
    stages: { datum: FIRE },
    vault: { datum: VAULT, play: (player) => player.waitForText('dialog.txMonsterName', /./) },
    rules: { datum: VAULT, taps: ['dialog.btnInfo'] },
  },
);
