import { pb } from '#pb';
import { ATTACK, CRIT, CRIT_RESIST, DEFENCE, DODGE, HIT, HP, STRONG_AGAINST } from '#rules/role';
import { EffectType } from '#rules/scene';
import { addBuff, breakBarrier } from './buffs';
import { happens, type RandomState, roll } from './dice';
import { attributeOf, effectsOn, type Fighter, heal, isAlive, isUnder, OWN, wound } from './fighter';
import { buffRow, combatRules, EFFECT, RANGE, type SkillRow, TARGET } from './tables';

const PRAYER = 2;
const ON_USER = 2;
const LINES = 3;

/** Percentage points that are added to the chance of a hit if `compareRatings` returns 1. */
const HIT_SWING = 30;
/** Percentage points that are added to the chance of a critical hit if `compareRatings` returns 1. */
const CRIT_SWING = 40;
/** Added to the difference in ratings, so that equal fighters still land some critical hits. */
const CRIT_HEAD_START = 0.25;
/** Damage varies at random by up to this share, up or down. */
const SPREAD = 0.1;

const isInFront = ({ position }: Fighter) => position <= LINES;
const lineOf = ({ position }: Fighter) => (position - 1) % LINES;
const least = (fighters: Fighter[], measure: (fighter: Fighter) => number) =>
  fighters.reduce((best, each) => (measure(each) < measure(best) ? each : best));
const preferring = (fighters: Fighter[], isPreferred: (fighter: Fighter) => boolean) =>
  fighters.some(isPreferred) ? fighters.filter(isPreferred) : fighters;

/**
 * Chooses the targets of a skill. The front row shields the back row. A single attack goes to the nearest line, a
 * single blessing to the friend who has the smallest share of their hit points left.
 */
function targetsOf(user: Fighter, { targetType, rangeType }: SkillRow, fighters: Fighter[]): Fighter[] {
  const isFriendly = targetType === TARGET.FRIENDS;
  const side = fighters.filter((each) => isAlive(each) && (each.team === user.team) === isFriendly);
  if (rangeType === RANGE.ALL) return side;
  if (rangeType === RANGE.ROW) return preferring(side, isInFront);
  if (isFriendly) return [least(side, ({ hp, attributes }) => hp / attributes[HP])];
  const seen = preferring(side, (each) => !isUnder(each, EFFECT.STEALTH));
  return [least(preferring(seen, isInFront), (each) => Math.abs(lineOf(each) - lineOf(user)))];
}

/**
 * Compares two ratings: 0 if they are equal, up to 1 if the user's is higher, down to -1 if the target's is. Only
 * the ratio of the two counts, so the result does not depend on the level of the fighters.
 */
function compareRatings(user: Fighter, rating: number, target: Fighter, against: number): number {
  const [own, other] = [attributeOf(user, rating), attributeOf(target, against)];
  return (own - other) / (own + other);
}

/**
 * Whether the user's element gives a damage bonus against the target. Monsters never get it, so that the element that
 * a stage recommends has no disadvantage.
 */
const isStrongAgainst = (user: Fighter, target: Fighter) =>
  user.team === OWN &&
  STRONG_AGAINST.some(([strong, weak]) => strong === user.element && weak === target.element);

function plainDamage(user: Fighter, skill: SkillRow, target: Fighter): number {
  const { minActCoeff, attAdd } = combatRules();
  const attack = attributeOf(user, ATTACK);
  const force = Math.max(attack - attributeOf(target, DEFENCE), (attack * minActCoeff) / 100);
  const bonus = effectsOn(user).reduce(
    (sum, { v1, v3 }) => (v1 === EFFECT.FURY ? sum + v3 : sum),
    isStrongAgainst(user, target) ? attAdd : 0,
  );
  return force * (skill.upNumber / 100) * (1 + bonus / 100);
}

/** Attacks one target. Each hit is dodged, critical or normal. Prayers cannot be dodged. */
function strike(dice: RandomState, user: Fighter, skill: SkillRow, target: Fighter) {
  const { hitCorrect, minHitRate, critCorrect, maxCritRate, critValue } = combatRules();
  const { hitTimes } = skill;
  if (breakBarrier(target)) return { type: EffectType.MISS, dodCnt: hitTimes };
  const hitRate = Math.max(minHitRate, hitCorrect + HIT_SWING * compareRatings(user, HIT, target, DODGE));
  const critEdge = Math.max(0, compareRatings(user, CRIT, target, CRIT_RESIST) + CRIT_HEAD_START);
  const critRate = Math.min(maxCritRate, critCorrect + CRIT_SWING * critEdge);
  let [dodCnt, critCnt] = [0, 0];
  for (let hit = 0; hit < hitTimes; hit++) {
    if (skill.skillCost.v1 !== PRAYER && !happens(dice, hitRate)) dodCnt += 1;
    else if (happens(dice, critRate)) critCnt += 1;
  }
  if (dodCnt === hitTimes) return { type: EffectType.MISS, dodCnt };
  const weight = (hitTimes - dodCnt + critCnt * (critValue / 100 - 1)) / hitTimes;
  const num = Math.ceil(plainDamage(user, skill, target) * weight * (1 + SPREAD * (2 * roll(dice) - 1)));
  wound(target, num);
  user.dealt += num;
  return { type: EffectType.DAMAGE, num, critCnt, dodCnt, death: Number(!isAlive(target)) };
}

function mend(user: Fighter, skill: SkillRow, target: Fighter) {
  const num = Math.ceil((attributeOf(user, ATTACK) * skill.upNumber) / 100);
  heal(target, num);
  return { type: EffectType.CURE, num };
}

/**
 * Applies the damage or healing of a skill. In the result, `reached` lists the targets that were hit and are still
 * alive.
 */
export function applySkill(dice: RandomState, user: Fighter, skill: SkillRow, fighters: Fighter[]) {
  const outcomeFor = (target: Fighter) => {
    if (skill.upNumber === 0) return { type: EffectType.NONE };
    return skill.targetType === TARGET.FRIENDS
      ? mend(user, skill, target)
      : strike(dice, user, skill, target);
  };
  const targets = targetsOf(user, skill, fighters);
  const skillRes = targets.map(
    (target) => new pb.skill_effect({ team: target.team, attackIdx: target.position, ...outcomeFor(target) }),
  );
  const reached = targets.filter((target, i) => isAlive(target) && skillRes[i].type !== EffectType.MISS);
  return { skillRes, reached };
}

export function addBuffs(
  dice: RandomState,
  user: Fighter,
  skill: SkillRow,
  reached: Fighter[],
): pb.buff_effect[] {
  const might = attributeOf(user, ATTACK);
  return skill.skillEffect.flatMap(({ v1: id, v2: chance, v3: turns }) =>
    (buffRow(id).buffTarget === ON_USER ? [user].filter(isAlive) : reached)
      .filter(() => happens(dice, chance))
      .map((target) => addBuff(target, id, turns, might)),
  );
}
