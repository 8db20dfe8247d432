import { pb } from '#pb';
import { BLOOD_STATE, SIDE_SIZE } from '#rules/battle';
import { applyBuffs } from '../scene/buffs';
import type { RandomState } from '../scene/dice';
import { ENEMY, type Fighter, isAlive, OWN } from '../scene/fighter';
import { addBuffs, applySkill } from '../scene/skills';
import { buffRow, EFFECT, type SkillRow, TARGET } from '../scene/tables';

export const rolePosOf = ({ team, position }: Fighter): number =>
  team === OWN ? position : position + SIDE_SIZE;

/**
 * Lists a fighter's buffs. A buff with 0 turns left still works until the fighter's next turn, so clients get 1
 * instead.
 */
export const buffsOf = ({ buffs }: Fighter): pb.BattleBuffInfo[] =>
  buffs.map(({ id, turns }) => {
    const isBarrier = buffRow(id).buffEffect.some(({ v1 }) => v1 === EFFECT.BARRIER);
    return new pb.BattleBuffInfo({ buffId: id, hits: Number(isBarrier), rounds: Math.max(1, turns) });
  });

function hitPoints(fighter: Fighter, diffBlood: number, bloodState: number): pb.DiffRoleAttr {
  const isDropBox = fighter.team === ENEMY && !isAlive(fighter);
  return new pb.DiffRoleAttr({ diffBlood, bloodState, isDropBox });
}

function changeOf(before: Fighter, now: Fighter): pb.DiffRoleInfo {
  const [had, has] = [buffsOf(before), buffsOf(now)];
  return new pb.DiffRoleInfo({
    rolePos: rolePosOf(now),
    diffRoleAttr: now.hp === before.hp ? undefined : hitPoints(now, now.hp - before.hp, BLOOD_STATE.NORMAL),
    diffBuffInfo: has.filter(
      ({ buffId, rounds }) => !had.some((old) => old.buffId === buffId && old.rounds === rounds),
    ),
    delBuffIds: had.map(({ buffId }) => buffId).filter((id) => !has.some(({ buffId }) => buffId === id)),
  });
}

/** Runs `work` and returns how it changed the fighters, or nothing if clients would see no change. */
function recordChanges(buffId: number, fighters: Fighter[], work: () => void): pb.DiffRoleEntry[] {
  const before = structuredClone(fighters);
  work();
  const diffRoleInfo = fighters
    .map((fighter, i) => changeOf(before[i], fighter))
    .filter((change) => change.diffRoleAttr || change.diffBuffInfo.length + change.delBuffIds.length > 0);
  return diffRoleInfo.length > 0 ? [new pb.DiffRoleEntry({ buffId, diffRoleInfo })] : [];
}

/** Applies a skill. Returns an entry for its damage or healing to all targets, and one for each buff that it adds. */
export function useSkill(
  dice: RandomState,
  user: Fighter,
  skill: SkillRow,
  fighters: Fighter[],
): pb.DiffRoleEntry[] {
  const before = structuredClone(fighters);
  const { skillRes, reached } = applySkill(dice, user, skill, fighters);
  const isBlow = skill.targetType === TARGET.ENEMIES && skill.upNumber > 0;
  const diffRoleInfo = skillRes.map(({ team, attackIdx, num, critCnt }) => {
    const place = fighters.findIndex((each) => each.team === team && each.position === attackIdx);
    const target = fighters[place];
    const change = changeOf(before[place], target);
    const absorbed = before[place].shield - target.shield;
    const landed = critCnt > 0 ? BLOOD_STATE.CRIT : BLOOD_STATE.NORMAL;
    if (isBlow) change.diffRoleAttr = hitPoints(target, absorbed - num, num > 0 ? landed : BLOOD_STATE.MISS);
    return change;
  });
  const laid = skill.skillEffect.flatMap((effect) =>
    recordChanges(effect.v1, fighters, () =>
      addBuffs(dice, user, { ...skill, skillEffect: [effect] }, reached),
    ),
  );
  return [new pb.DiffRoleEntry({ buffId: skill.skillId, diffRoleInfo }), ...laid];
}

/** Applies a fighter's buffs at the start of its turn. Returns all changes in one entry. */
export function beginTurn(fighter: Fighter): pb.DiffRoleEntry[] {
  return recordChanges(fighter.buffs[0]?.id ?? 0, [fighter], () => {
    applyBuffs(fighter);
    // A shield stays until it is used up, so its turns could fall below 0.
    for (const buff of fighter.buffs) buff.turns = Math.max(0, buff.turns);
  });
}
