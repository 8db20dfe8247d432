/*
 * Shows the role raising window on its several tabs. The shared setup changes only role STILL, so
 * scenes on MOVING show a role it did not touch.
 */
import { update } from '#proto/fields';
import { row } from '#server/core/tables';
import type { Player, World } from '#server/core/World';
import { roleOf } from '#server/role';
import { scenes } from '../Scene';

const MOVING = 1410002;
const STILL = 1410006;

function wellRaised(_world: World, player: Player): void {
  const { type, stage1Limit, stage2Limit } = row('characterBless', STILL)!;
  // Spreads the values between the two limits, and the last attribute lands exactly on the second.
  // Limits 100 and 200 with four attributes give 125, 150, 175 and 200.
  const attrs = (type as number[]).map((attr, i) => ({
    attr,
    value: stage1Limit[i] + Math.floor(((stage2Limit[i] - stage1Limit[i]) * (i + 1)) / type.length),
  }));
  update(roleOf(player, STILL), { star: 3, blessLvl: 2, attrs });
}

export default scenes(
  { open: 'foster.FosterModule', given: wellRaised },
  {
    lead: {},
    level: { datum: MOVING },
    skill: { datum: STILL, taps: ['.level.skill.imgIcon_2'] },
    star: { datum: STILL, taps: ['.tab_2'] },
    bless: { datum: STILL, taps: ['.tab_3'] },
    raised: { datum: MOVING, taps: ['.level.exp.list[1]'], once: true },
    newcomer: { as: 'newcomer', given: undefined },
  },
);
