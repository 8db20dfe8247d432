/*
 * Sets both images of a family badge, looking up `badgeBase` and `badgeType` through the same URL
 * function.
 */
import * as pathConfig from '#core/res/pathConfig';
import type { Image } from '#engine/Image';
import type { pb } from '#pb';

type Badge = Pick<pb.familyInfo, 'badgeBase' | 'badgeType'>;

export function showBadge(board: Image, emblem: Image, { badgeBase, badgeType }: Badge): void {
  board.skin = pathConfig.getFamilyBadgeUrl(badgeBase);
  emblem.skin = pathConfig.getFamilyBadgeUrl(badgeType);
}
