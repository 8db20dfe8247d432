import { pb } from '#pb';
import { update } from '#proto/fields';
import { HP } from '#rules/role';
import { GameError, REFUSED } from '../core/GameError';
import { applyBuffs } from './buffs';
import type { RandomState } from './dice';
import { changeAnger, ENEMY, type Fighter, isAlive, isUnder, OWN } from './fighter';
import { addBuffs, applySkill } from './skills';
import { combatRules, EFFECT, skillRow } from './tables';

interface Prayer {
  skillId: number;
  /** Rounds until the prayer is ready. */
  round: number;
}

/** State of a battle at one moment. */
export interface BattleState extends RandomState {
  /** All fighters so far, including dead ones. The first is the player's own figure, whose attributes prayers use. */
  fighters: Fighter[];
  anima: number;
  prayers: Prayer[];
}

/** The player's commands in a wave. `at` is the index of the action before which a command takes effect. */
export interface Orders {
  casts: { at: number; skillId: number }[];
  /** Commands that switch automatic prayers on or off. When on, each prayer is cast as soon as it is ready. */
  autos: { at: number; isOn: boolean }[];
}

export interface Action {
  round: number;
  result: pb.attack_result;
}

/**
 * Simulates one wave to its end. The same state and orders always give the same actions, and an order changes only
 * the actions after it. So when the player gives a new order, the whole wave is simulated again with it.
 */
export class Wave {
  readonly field: BattleState;
  readonly actions: Action[] = [];
  /** Dead fighters, each with the round in which it died. */
  readonly fallen = new Map<Fighter, number>();
  private readonly present: Fighter[];
  private round = 0;

  constructor(
    start: BattleState,
    rounds: number,
    private readonly orders: Orders,
  ) {
    this.field = structuredClone(start);
    this.present = this.field.fighters.filter(isAlive).sort((a, b) => a.position - b.position);
    while (!this.isDecided && this.round < rounds) this.fightRound();
  }

  stands(team: number): boolean {
    return this.present.some((fighter) => fighter.team === team && isAlive(fighter));
  }

  private get isDecided(): boolean {
    return !this.stands(OWN) || !this.stands(ENEMY);
  }

  /**
   * Lets each fighter act once. The two teams take turns, the player's team first. Within a team, the positions give
   * the order. The client uses the same order to count rounds.
   */
  private fightRound(): void {
    this.round += 1;
    for (const prayer of this.field.prayers) prayer.round = Math.max(0, prayer.round - 1);
    let waiting = this.present.filter(isAlive);
    let team = OWN;
    while (waiting.length > 0 && !this.isDecided) {
      const actor = waiting.find((fighter) => fighter.team === team) ?? waiting[0];
      if (actor.team === OWN) this.prayBefore(actor);
      if (!this.isDecided) this.takeTurn(actor);
      waiting = waiting.filter((fighter) => fighter !== actor && isAlive(fighter));
      team = actor.team === OWN ? ENEMY : OWN;
    }
  }

  private prayBefore(next: Fighter): void {
    const { field } = this;
    const [lead] = field.fighters;
    for (let prayer = this.duePrayer(); prayer && !this.isDecided; prayer = this.duePrayer()) {
      const skill = skillRow(prayer.skillId);
      field.anima -= skill.skillCost.v2;
      prayer.round = skill.coolTime;
      const { skillRes, reached } = applySkill(field, lead, skill, this.present);
      const buffRes = addBuffs(field, lead, skill, reached);
      const result = { skillId: skill.skillId, isMagic: true, skillRes, buffRes };
      this.record(next, new pb.attack_result(result));
    }
  }

  private duePrayer(): Prayer | undefined {
    const { prayers } = this.field;
    const now = this.actions.length;
    const cast = this.orders.casts.find(({ at }) => at === now);
    if (!cast) {
      const isAuto = this.orders.autos.filter(({ at }) => at <= now).at(-1)?.isOn;
      return isAuto ? prayers.find((prayer) => !this.hindrance(prayer)) : undefined;
    }
    const prayer = prayers.find(({ skillId }) => skillId === cast.skillId);
    const hindrance = prayer ? this.hindrance(prayer) : '没有携带这个神祈技能';
    if (hindrance) throw new GameError(REFUSED.AS_TOLD, hindrance);
    return prayer;
  }

  private hindrance({ skillId, round }: Prayer): string | undefined {
    if (round > 0) return '技能冷却中';
    return this.field.anima < skillRow(skillId).skillCost.v2 ? '祈愿值不足' : undefined;
  }

  private takeTurn(actor: Fighter): void {
    const curBuff = applyBuffs(actor);
    const maxBlood = actor.attributes[HP];
    const canAct = isAlive(actor) && !isUnder(actor, EFFECT.STUN);
    const result = canAct ? this.attack(actor) : undefined;
    const state = { curAnger: actor.anger, curBuff, maxBlood, curBlood: actor.hp };
    this.record(actor, new pb.attack_result({ ...state, ...result }));
  }

  private attack(actor: Fighter) {
    const { field } = this;
    const rules = combatRules();
    const [normal, special] = actor.skills.map(skillRow);
    const isAngry = special !== undefined && actor.anger >= special.skillCost.v2;
    const skill = isAngry ? special : normal;
    const { skillRes, reached } = applySkill(field, actor, skill, this.present);

    const felled = skillRes.filter(({ death }) => death).length;
    changeAnger(actor, (isAngry ? -skill.skillCost.v2 : rules.angerUp) + felled * rules.deathUp);
    const ownGain = isAngry ? rules.reikiUpAnger : rules.reikiUpNormal;
    field.anima = Math.min(rules.reikiMax, field.anima + (actor.team === OWN ? ownGain : rules.reikiUpEnemy));

    const curAnger = actor.anger;
    return { skillId: skill.skillId, skillRes, curAnger, buffRes: addBuffs(field, actor, skill, reached) };
  }

  private record({ team, position }: Fighter, result: pb.attack_result): void {
    const { anima, prayers } = this.field;
    const magicCool = prayers.map((prayer) => new pb.skill_cool(prayer));
    update(result, { team, roleIdx: position, anima, magicCool });
    this.actions.push({ round: this.round, result });
    for (const fighter of this.present)
      if (!isAlive(fighter) && !this.fallen.has(fighter)) this.fallen.set(fighter, this.round);
  }
}
