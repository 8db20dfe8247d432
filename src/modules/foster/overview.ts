import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { ATTACK, DEFENCE, HP } from '#rules/role';

/** How far from the middle an attribute at its standard would reach, and how far any may. */
const STANDARD_REACH = 40;
const FARTHEST = 30;
/** Roles of one level differ by a seventh, which would hardly be seen. */
const CONTRAST = 3;

type Ranked = Pick<RoleInfo, 'id' | 'isLead' | 'fight'>;

/** The own figure, those who sit in the battle seats, then the rest; the stronger first among each. */
export function inDisplayOrder<Role extends Ranked>(
  roles: readonly Role[],
  seats: readonly number[],
): Role[] {
  const groupOf = ({ id, isLead }: Role) => (isLead ? 0 : seats.includes(id) ? 1 : 2);
  return roles.toSorted((one, other) => groupOf(one) - groupOf(other) || other.fight - one.fight);
}

/** The corners, as x and y in turn, for health (up), defence (right) and attack (left). */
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
    // Whoever has outgrown the standards still shows what they are better at.
    const length = most > FARTHEST ? FARTHEST * (reach / most) ** CONTRAST : reach;
    return [Math.cos(angle) * length, Math.sin(angle) * length];
  });
}
