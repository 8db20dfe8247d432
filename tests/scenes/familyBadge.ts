/*
 * Opens the badge panel and picks a badge and a board.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'familyBadge.FamilyBadgePanel' },
  { choosing: { taps: ['.badgeList[1]', '.boardList[2]'] } },
);
