import { ATTRIBUTES, buffSum, HP, levelBase, stageBonus, starBonus } from '#rules/role';
import { row } from '../core/tables';
import type { SavedRole } from '../role';
import { buffRow, combatRules, monsterRow } from './tables';

export const OWN = 1;
export const ENEMY = 2;

export interface Buff {
  id: number;
  layer: number;
  /** Number of the fighter's next turns in which the buff still works. */
  turns: number;
  /** Attack value of the fighter who cast the buff. */
  might: number;
}

/** A role or monster in a battle. Plain data, because battles are saved with the player. */
export interface Fighter {
  team: number;
  position: number;
  /** Id of the role or monster. */
  id: number;
  element: number;
  /** The normal skill, then the anger skill. */
  skills: number[];
  /** Values without buffs, by attribute. For hit points, the maximum. */
  attributes: Record<number, number>;
  hp: number;
  shield: number;
  anger: number;
  buffs: Buff[];
  dealt: number;
}

type Identity = Pick<Fighter, 'team' | 'position' | 'id' | 'element' | 'skills'>;

function newFighter(identity: Identity, worthOf: (attribute: number) => number): Fighter {
  const attributes = Object.fromEntries(ATTRIBUTES.map((attribute) => [attribute, worthOf(attribute)]));
  const anger = combatRules().angerOrig;
  return { ...identity, attributes, hp: attributes[HP], shield: 0, anger, buffs: [], dealt: 0 };
}

type Training = Pick<SavedRole, 'id' | 'star' | 'blessLvl' | 'attrs' | 'achvAttrs' | 'curPray' | 'allPray'>;

export function roleFighter(role: Training, level: number, position: number): Fighter {
  const { id, star, blessLvl, attrs, achvAttrs, curPray, allPray } = role;
  const { Identity: element, skillId: skills } = row('godprayBase', curPray) ?? row('characterId', id)!;
  const ofForms = allPray.flatMap((form) => row('godprayBase', form)?.skinBuff ?? []);
  return newFighter({ team: OWN, position, id, element, skills }, (attribute) => {
    const base = levelBase(row('characterId', id)!, attribute, level);
    const stars = starBonus(row('characterStar', id)!, attribute, star, base);
    const gained = [...attrs, ...achvAttrs].filter(({ attr }) => attr === attribute);
    return gained.reduce(
      (sum, { value }) => sum + value,
      base +
        stars.v1 +
        stars.v2 +
        stageBonus(row('characterBless', id)!, attribute, blessLvl) +
        buffSum(ofForms, attribute, base),
    );
  });
}

export function monsterFighter(id: number, position: number, level: number): Fighter {
  const monster = monsterRow(id);
  const identity = { team: ENEMY, position, id, element: monster.Identity, skills: monster.skillId };
  return newFighter(identity, (attribute) => levelBase(monster, attribute, level || monster.monsterLv));
}

export const isAlive = ({ hp }: Fighter): boolean => hp > 0;

/** Effects of the fighter's buffs, multiplied by the number of layers. */
export const effectsOn = ({ buffs }: Fighter) =>
  buffs.flatMap(({ id, layer }) => buffRow(id).buffEffect.map((each) => ({ ...each, v3: each.v3 * layer })));

export const isUnder = (fighter: Fighter, kind: number): boolean =>
  effectsOn(fighter).some(({ v1 }) => v1 === kind);

/** Value of an attribute including buffs. */
export function attributeOf(fighter: Fighter, attribute: number): number {
  const base = fighter.attributes[attribute];
  return Math.max(1, base + buffSum(effectsOn(fighter), attribute, base));
}

/** Takes damage from the shield first, and the rest from the hit points. */
export function wound(fighter: Fighter, amount: number): void {
  const absorbed = Math.min(fighter.shield, amount);
  fighter.shield -= absorbed;
  fighter.hp = Math.max(0, fighter.hp - (amount - absorbed));
}

export function heal(fighter: Fighter, amount: number): void {
  fighter.hp = Math.min(fighter.attributes[HP], fighter.hp + amount);
}

/** Changes the anger within its limits, and returns the real change. */
export function changeAnger(fighter: Fighter, by: number): number {
  const before = fighter.anger;
  fighter.anger = Math.max(0, Math.min(combatRules().angerMax, before + by));
  return fighter.anger - before;
}
