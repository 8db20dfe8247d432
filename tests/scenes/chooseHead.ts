/*
 * Lets a newcomer look through heads and frames and try to buy a frame.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'chooseHead.ChooseHeadModule', as: 'newcomer' },
  {
    heads: {},
    locked: { taps: ['.list[3]'] },
    frames: { taps: ['.clip_frame', '.list[3]'] },
    buying: { taps: ['.clip_frame', '.list[3]', '.btnBuy'] },
  },
);
