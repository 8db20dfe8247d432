import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { ATTACK, DEFENCE, HP } from '#rules/role';

/** How far from the middle an attribute at its standard would reach, and how far any may. */
const STANDARD_REACH = 40;
const FARTHEST = 30;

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
  // Whoever has outgrown the standards still shows what they are better at.
  const fit = Math.min(1, FARTHEST / Math.max(...reaches));
  return reaches.flatMap((reach, index) => {
    const angle = Math.PI * ((2 / 3) * index - 1 / 2);
    return [Math.cos(angle) * reach * fit, Math.sin(angle) * reach * fit];
  });
}
