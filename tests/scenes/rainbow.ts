/*
 * Opens the rainbow window plain and with 1800 as its datum.
 */
import { scenes } from '../Scene';

export default scenes({ open: 'rainbow.RainbowModule' }, { begun: {}, extended: { datum: 1800 } });
