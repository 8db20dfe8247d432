/*
 * Defines the scenes of the workshop, each reached by taps alone.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'workShop.WorkShopModule' },
  {
    learned: { taps: ['.list[3]'] },
    blueprint: { taps: ['.list[5]'] },
    tabs: { taps: ['.boxMenu', '.imgTab_2', '.boxMenu'] },
    crafted: { taps: ['.btnRight'], once: true },
  },
);
