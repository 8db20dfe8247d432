import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import type { ViewOf } from '#core/view/viewOf';
import type { HeartUI } from '#ui/roleChain2/HeartUI';

export function showHeart(heart: ViewOf<typeof HeartUI>, role: RoleInfo): void {
  heart.txtLv.text = String(role.faverLv).padStart(2, '0');
  heart.level.y = heart.height * (1 - role.faverPercent);
}
