/*
 * Shows the rebate offer, then buys it and closes boxes until the reward button appears.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'rebate.RebateModule' },
  {
    offer: {},
    bought: {
      taps: ['.btnBuy'],
      async play(player) {
        await player.waitFor('dialog.btnSure');
        await player.closeBoxesUntil("game.where('.btnGetRwd')");
      },
      once: true,
    },
  },
);
