/*
 * Opens the party window and its advert panel directly.
 */
import { scenes } from '../Scene';

export default scenes(
  {},
  {
    front: { open: 'party.PartyModule' },
    advert: { open: 'party.AdvPanel', taps: ['.imgSrv'] },
  },
);
