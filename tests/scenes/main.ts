/*
 * Shows the home screen, its alternate buttons, and a newcomer's first view.
 */
import { scenes } from '../Scene';

export default scenes(
  {},
  {
    home: {},
    otherButtons: { taps: ['main.btnChange'], once: true },
    firstDay: { as: 'newcomer' },
  },
);
