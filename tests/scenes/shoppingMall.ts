/*
 * Enters the shopping street from the main screen, and the tree shop from there.
 */
import { scenes } from '../Scene';

export default scenes(
  { taps: ['main.btnShop'] },
  {
    street: {},
    treeShop: { taps: ['main.btnShop', 'shoppingMall.ShoppingMallModule.btnTreeShop'] },
    newcomer: { as: 'newcomer' },
  },
);
