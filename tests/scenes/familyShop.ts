/*
 * Shows the family's shop and its sell panel, and buys goods until none are left.
 */
import { moveInto } from '../inFamily';
import { scenes } from '../Scene';

export default scenes(
  {
    open: 'familyShop.FamilyShopModule',
    datum: 1,
    given: (world, player) => moveInto(world, player, '白帆渡口'),
  },
  {
    goods: {},
    buying: { taps: ['.list[1]'] },
    sellPanel: { open: 'familyShop.SellPanel', datum: { id: 4 }, taps: ['.btnAdd'] },
    soldOut: {
      open: 'familyShop.SellPanel',
      datum: { id: 4 },
      taps: ['.btnAdd', '.btnAdd', '.btnBuy'],
      once: true,
      async play(player) {
        await player.waitForText('dialog.txtTitle', /^购买成功$/);
        // The success box has to be gone before the panel can be tapped again.
        await player.closeBoxesUntil("!game.where('dialog')");
        // A count back at 1 shows that the panel has reset after the first purchase.
        await player.waitForText('familyShop.SellPanel.txCount', /^1$/);
        await player.tap('familyShop.SellPanel.btnBuy');
        await player.waitForText('words.txt', /商品已售罄了哦/);
      },
    },
  },
);
