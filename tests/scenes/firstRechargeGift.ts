/*
 * Reaches the first recharge offer through its button on the main screen.
 */
import { scenes } from '../Scene';

export default scenes({}, { offer: { taps: ['main.btnFirstRecharge'] } });
