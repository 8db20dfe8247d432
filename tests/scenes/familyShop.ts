import { scenes } from '../Scene';

export default scenes(
  { open: 'familyShop.FamilyShopModule', datum: 1 },
  { goods: {}, buying: { taps: ['.list[1]'] } },
);
