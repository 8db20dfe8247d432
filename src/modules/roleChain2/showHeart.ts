import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import type { ViewOf } from '#core/view/viewOf';
import type { HeartUI } from '#ui/roleChain2/HeartUI';

/** Shows a role's favour level. The waves in the heart rise with the progress in that level. */
export function showHeart(heart: ViewOf<typeof HeartUI>, role: RoleInfo): void {
  heart.txtLv.text = String(role.faverLv).padStart(2, '0');
  heart.tide.y = heart.height * (1 - role.faverPercent);
  heart.tide.visible = role.faverPercent > 0;
}
