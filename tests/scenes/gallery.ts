/*
 * Shows the meadow, its stall tab, and the seed popup with its question dialog.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'gallery.MeadowModule' },
  {
    meadow: {},
    stall: { taps: ['.tabStall'] },
    seed: { taps: ['.btnPopup'] },
    seedDialog: { taps: ['.btnPopup', 'gallery.SeedModule.btnAsk'] },
  },
);
