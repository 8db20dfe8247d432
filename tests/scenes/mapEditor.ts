/*
 * Places things in the garden from the player's package, the shop and the family garden. The
 * shared setup fills the package so that the list positions tapped below have something in them.
 */
import { give } from '#server/item';
import { scenes } from '../Scene';

const IN_PACKAGE = [400009, 400007, 300001, 300002, 300003, 300004, 300005, 300006, 300007, 301001];

export default scenes(
  {
    given: (world, player) =>
      give(
        world,
        player,
        IN_PACKAGE.map((id) => ({ id, cnt: id < 400000 ? 3 : 1 })),
      ),
    once: true,
  },
  {
    workshop: { taps: ['main.btnEdit', 'mapEditor.itemList[0]'] },
    seeds: { taps: ['main.btnEdit', 'mapEditor.mcTab_1', 'mapEditor.itemList[0]', 'mapEditor.btnShowGrid'] },
    mirrored: {
      taps: ['main.btnEdit', 'mapEditor.mcTab_2', 'mapEditor.itemList[2]', 'mapEditor.btnReverse'],
    },
    nothingToPlace: { as: 'newcomer', given: undefined, taps: ['main.btnEdit'] },
    fromShop: {
      open: 'shop.ShopModule',
      taps: ['.seedPanel.list[0].btnBuy', 'dialog.btnSure', 'dialog.btnPut'],
    },
    family: { taps: ['main.btnFamily', 'main.btnEdit', 'mapEditor.itemList[0]'] },
  },
);
