/*
 * Shows the role book, with one role the newcomer lacks.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'roleWiki.RoleWikiModule' },
  {
    all: { taps: ['.btnRight'] },
    story: { taps: ['.img'] },
    nothing: { datum: 1410006 },
    lacking: { as: 'newcomer', datum: 1410004 },
  },
);
