/*
 * Opens the login window directly, without signing in first.
 */
import { scenes } from '../Scene';

export default scenes({ open: 'login.LoginModule' }, { developers: {} });
