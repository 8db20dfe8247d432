import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { ATTACK, DEFENCE, HP } from '#rules/role';

/** The distance of a corner from the triangle's centre if the attribute has its standard value. */
const STANDARD_REACH = 40;
/** The largest distance of a corner from the triangle's centre. */
const FARTHEST = 30;
/**
 * An exponent that enlarges differences. Roles of the same level differ by only a seventh, which would hardly be
 * visible.
 */
const CONTRAST = 3;

type Ranked = Pick<RoleInfo, 'id' | 'isLead' | 'fight'>;

/**
 * The order of the list: the player's own figure, roles in battle seats, then the rest. In each group the stronger come
 * first.
 */
export function inDisplayOrder<Role extends Ranked>(
  roles: readonly Role[],
  seats: readonly number[],
): Role[] {
  const groupOf = ({ id, isLead }: Role) => (isLead ? 0 : seats.includes(id) ? 1 : 2);
  return roles.toSorted((one, other) => groupOf(one) - groupOf(other) || other.fight - one.fight);
}

/**
 * Returns the corners of the triangle that shows a role's health (up), defence (right) and attack (left). Each corner
 * is two numbers, x and y.
 */
export function triangleOf(role: RoleInfo): number[] {
  const { standardHealth, standardDefense, standardAttack } = RoleInfo.xlsGlobalData;
  const axes = [
    [HP, standardHealth],
    [DEFENCE, standardDefense],
    [ATTACK, standardAttack],
  ];
  const reaches = axes.map(
    ([attribute, standard]) => (STANDARD_REACH * role.getAttrInfo(attribute).base) / standard,
  );
  const most = Math.max(...reaches);
  return reaches.flatMap((reach, index) => {
    const angle = Math.PI * ((2 / 3) * index - 1 / 2);
    // Scale the triangle of a strong role down to fit, so that it still shows the role's best attributes.
    const length = most > FARTHEST ? FARTHEST * (reach / most) ** CONTRAST : reach;
    return [Math.cos(angle) * length, Math.sin(angle) * length];
  });
}
