import { scenes } from '../Scene';

const FORM = '.awakePanel.boxCardCon.card1.imgRed';

export default scenes(
  { open: 'roleChain2.RoleChainModule' },
  {
    intel: { taps: ['.imgTab_3', '.btnGift', '.giftPanel.list[0]'] },
    source: { taps: [FORM, '.awakePanel.boxCardCon.card1.boxFairy'] },
    awakened: {
      taps: [FORM, '.awakePanel.btnAwake'],
      play: (player) => player.waitFor('dialog.btnSee'),
      once: true,
    },
  },
);
