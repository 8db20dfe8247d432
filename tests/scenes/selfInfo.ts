/*
 * Shows the player's own page with its clothes, bag and settings, and a neighbour's page chosen by
 * datum.
 */
import { scenes } from '../Scene';

const NEIGHBOUR = 990003;

export default scenes(
  { open: 'selfInfo.SelfInfoModule' },
  {
    person: {},
    beauty: { taps: ['.personTab.list[2]'] },
    clothes: { taps: ['.tab_1'] },
    bag: { taps: ['.tab_2'] },
    using: { taps: ['.tab_2', '.bagTab.btnUse'] },
    fragments: { taps: ['.tab_2', '.bagTab.tab_2', '.bagTab.listItem[3]'] },
    settings: { taps: ['.btnSet'] },
    giftCode: { taps: ['.btnCode'] },
    help: { taps: ['.btnHelp'] },
    neighbour: { datum: NEIGHBOUR },
    sold: {
      taps: ['.tab_2', '.bagTab.tab_2', '.bagTab.btnSell', 'dialog.btnSure'],
      // Matches the whole title, so another dialog whose title merely contains these words does
      // not end the wait.
      play: (player) => player.waitForText('dialog.txtTitle', /^出售成功$/),
    },
    blocked: {
      datum: NEIGHBOUR,
      taps: ['.btnBlock', 'dialog.btnSure'],
      // The cancel button replaces guesswork about timing: its appearance shows that the block
      // went through.
      play: (player) => player.waitFor('.btnCancelBlock'),
      once: true,
    },
  },
);
