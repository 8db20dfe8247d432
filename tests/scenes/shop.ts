/*
 * Shows the shop's tabs, a single offer, purchases from each tab and a tip.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'shop.ShopModule' },
  {
    houses: { taps: ['.tab_1'] },
    decorations: { taps: ['.tab_2'] },
    offer: { datum: 2000003 },
    boughtSeed: { taps: ['.seedPanel.list[0].btnBuy', 'dialog.btnSure'] },
    boughtDecoration: { taps: ['.tab_2', '.gardenPanel.list[1].btnBuy', 'dialog.btnSure'] },
    boughtHouse: { taps: ['.tab_1', '.housePanel.list[0].btnBuy'] },
    tip: {
      async play(player) {
        // The tip needs a press, not a tap, and the wait confirms that it is showing.
        await player.press('.seedPanel.list[1].mcShowTips');
        await player.waitFor('.tip');
      },
      once: true,
    },
    seeds: { as: 'newcomer' },
  },
);
