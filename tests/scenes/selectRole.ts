/*
 * Shows the role chooser with five roles, two also in filterIds, and with none.
 */
import { scenes } from '../Scene';

const list = [1410001, 1410003, 1410006, 1410004, 1410005];

export default scenes(
  { open: 'selectRole.SelectRoleModule' },
  {
    choosing: { datum: { list, filterIds: [1410001, 1410004] }, taps: ['.list[1]'] },
    nobody: { datum: { list: [] } },
  },
);
