import { scenes } from '../Scene';

export default scenes(
  { open: 'commonShop.CommonShopModule', as: 'newcomer' },
  {
    mall: { datum: 1 },
    offer: { datum: 1, taps: ['.list[1]'] },
    activity: { datum: 2, taps: ['.mcTab_1'] },
    friendship: { datum: 3 },
    locked: { datum: 4 },
    tree: { datum: 5 },
    family: { datum: 4, as: 'advanced' },
  },
);
