import { scenes } from '../Scene';

export default scenes(
  { open: 'spirittree.SpirittreeModule' },
  {
    upgrade: { taps: ['.btnUpgrade'] },
    info: { taps: ['.btnInfo'] },
    watered: { taps: ['.btnTen'], once: true },
  },
);
