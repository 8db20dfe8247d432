/*
 * Buffs change fighters in place, and each change is also reported in a message. When a skill
 * lands, its buffs go through `addBuff`, which settles conflicts with buffs already borne before
 * the new one takes effect. At the start of each later turn, `applyBuffs` drops what has expired
 * and lets the rest work. The shield points on the fighter are shared by both paths and last only
 * as long as a shield buff is there.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { HP } from '#rules/role';
import { BuffType } from '#rules/scene';
import type { Triple } from '../core/tables';
import { type Buff, changeAnger, type Fighter, heal, isAlive, wound } from './fighter';
import { buffRow, EFFECT } from './tables';

const shown = (type: number, num: number) => new pb.buff_type({ type, num });
/**
 * Rounds up, so 1 percent of 50 gives 1, not 0.
 */
const share = (whole: number, perCent: number) => Math.ceil((whole * perCent) / 100);
const does = ({ id }: Buff, kind: number) => buffRow(id).buffEffect.some(({ v1 }) => v1 === kind);

/** Removes the buffs that match, and returns their ids. */
function remove(fighter: Fighter, goes: (buff: Buff) => boolean): number[] {
  const gone = fighter.buffs.filter(goes);
  fighter.buffs = fighter.buffs.filter((buff) => !gone.includes(buff));
  return gone.map(({ id }) => id);
}

/** Removes the fighter's barrier. Returns whether it had one. */
export const breakBarrier = (fighter: Fighter): boolean =>
  remove(fighter, (buff) => does(buff, EFFECT.BARRIER)).length > 0;

/** Adds a buff to a fighter. A buff of 0 turns only takes effect once and is not kept. */
export function addBuff(target: Fighter, id: number, turns: number, might: number): pb.buff_effect {
  const { buffEffect, teamId, maxLayer } = buffRow(id);
  // For a CLEAR effect, `v3` is the state type to remove, not an amount.
  const cleared = buffEffect.filter(({ v1 }) => v1 === EFFECT.CLEAR).map(({ v3 }) => v3);
  const replace = remove(target, (buff) => {
    const other = buffRow(buff.id);
    // The same id is spared by the group rule so that it can gain layers. A `teamId` of 0 belongs
    // to no group.
    return cleared.includes(other.stateType) || (buff.id !== id && teamId > 0 && other.teamId === teamId);
  });
  const borne = target.buffs.find((buff) => buff.id === id);
  // With a `maxLayer` of 3, a third cast gives layer 3 and a fourth stays at 3, so it is no new
  // layer.
  const buff = { id, layer: Math.min((borne?.layer ?? 0) + 1, maxLayer), turns, might };
  const isNewLayer = buff.layer !== borne?.layer;
  if (borne) update(borne, buff);
  else if (turns > 0) target.buffs.push(buff);

  const buffType = buffEffect.flatMap((effect) => onArrival(target, effect, might, isNewLayer));
  // Must follow both the removals and `onArrival`, since either can leave shield points without a
  // buff that carries them.
  if (target.shield > 0 && !target.buffs.some((each) => does(each, EFFECT.SHIELD))) {
    target.shield = 0;
    buffType.push(shown(BuffType.SHIELD, 0));
  }
  const { team, position: attackIdx, hp: curBlood } = target;
  return new pb.buff_effect({ team, attackIdx, buffId: id, layer: buff.layer, curBlood, buffType, replace });
}

function onArrival(target: Fighter, { v1: kind, v3: amount }: Triple, might: number, isNewLayer: boolean) {
  if (kind === EFFECT.SHIELD) {
    // Shields do not add up: 200 points arriving on a shield of 300 leave 300.
    target.shield = Math.max(target.shield, share(might, amount));
    return [shown(BuffType.SHIELD, target.shield)];
  }
  if (kind === EFFECT.ANGER) {
    const change = changeAnger(target, amount);
    return change === 0
      ? []
      : [shown(change > 0 ? BuffType.ADD_ANGER : BuffType.MINUS_ANGER, Math.abs(change))];
  }
  if (kind === EFFECT.VIGOUR && isNewLayer) {
    // Based on the maximum already raised: at 10 percent, 1000 becomes 1100, then 1210.
    const gain = share(target.attributes[HP], amount);
    target.attributes[HP] += gain;
    heal(target, gain);
    return [shown(BuffType.MAX_HP_CHANGE, target.attributes[HP])];
  }
  return [];
}

/**
 * Runs at the start of a fighter's turn. Removes expired buffs and applies the others once. Stops if the fighter
 * dies.
 */
export function applyBuffs(fighter: Fighter): pb.cur_buff[] {
  // Shield buffs ignore `turns` and end when the shield is used up. Expiry is tested before the
  // countdown, so a buff in its last turn still counts while the fighter acts.
  remove(fighter, (buff) => (does(buff, EFFECT.SHIELD) ? fighter.shield === 0 : buff.turns === 0));
  const worked: pb.cur_buff[] = [];
  for (const buff of fighter.buffs) {
    buff.turns -= 1;
    const buffType = buffRow(buff.id).buffEffect.flatMap((effect) => onTurn(fighter, effect, buff));
    const death = Number(!isAlive(fighter));
    worked.push(
      new pb.cur_buff({ buffId: buff.id, layer: buff.layer, death, curBlood: fighter.hp, buffType }),
    );
    // Without this, a later MEND could revive the dead fighter.
    if (death) break;
  }
  return worked;
}

function onTurn(fighter: Fighter, { v1: kind, v3: perCent }: Triple, { might, layer }: Buff) {
  // Might 200 at 15 percent with 2 layers gives 60.
  const amount = share(might, perCent * layer);
  if (kind === EFFECT.WOUND) {
    wound(fighter, amount);
    return [shown(BuffType.DAMAGE, amount)];
  }
  if (kind === EFFECT.MEND) {
    heal(fighter, amount);
    return [shown(BuffType.CURE, amount)];
  }
  return kind === EFFECT.SHIELD ? [shown(BuffType.SHIELD, fighter.shield)] : [];
}
