import { ATTRIBUTES, HP, strength } from '#rules/role';
import { FinishResult } from '#rules/scene';
import { row } from '#server/core/tables';
import { type Fighter, roleFighter } from '#server/scene/fighter';
import { type FoughtRow, oppositionOf } from '#server/scene/kinds';
import { newWaveBattle, skipToEnd } from '#server/scene/waveBattle';

/** The characters that players usually have, in the order in which they join: {role, seat, from which level}. */
const USUAL_TEAM = [
  [1400001, 2, 1],
  [1410001, 1, 2],
  [1410002, 5, 5],
  [1410008, 3, 12],
  [1410003, 4, 20],
  [1410007, 6, 30],
];
const LEVELS_A_STAR = 14;

const powerOf = (team: Fighter[]) =>
  team.reduce((sum, { attributes }) => sum + strength(row('global', 1)!, (id) => attributes[id]), 0);

function teamAt(level: number): Fighter[] {
  const training = {
    star: Math.floor(level / LEVELS_A_STAR),
    blessLvl: 1,
    attrs: [],
    achvAttrs: [],
    curPray: 0,
    allPray: [],
  };
  return USUAL_TEAM.filter(([, , from]) => level >= from).map(([id, seat]) =>
    roleFighter({ id, ...training }, level, seat),
  );
}

/** Returns the usual team of the level that reaches this power, with its attributes scaled to exactly this power. */
function teamOfPower(power: number): Fighter[] {
  let level = 1;
  while (powerOf(teamAt(level)) < power) level += 1;
  const team = teamAt(level);
  const trim = power / powerOf(team);
  for (const fighter of team) {
    for (const id of ATTRIBUTES) fighter.attributes[id] = Math.round(fighter.attributes[id] * trim);
    fighter.hp = fighter.attributes[HP];
  }
  return team;
}

/**
 * Simulates battles without prayers, for a team of that power. Returns the share that it wins. With `element`, all
 * fighters of the team have this element.
 */
export function winRate(stage: FoughtRow, power: number, battles: number, element?: number): number {
  const team = teamOfPower(power).map((fighter) => ({ ...fighter, element: element ?? fighter.element }));
  const results = Array.from({ length: battles }, (_, luck) =>
    skipToEnd(newWaveBattle(oppositionOf(stage), [...team], [], { luck })),
  );
  return results.filter(({ result }) => result === FinishResult.CLEARED).length / battles;
}
