/*
 * Handles the clothes that the tasks of a scripted player ask for, and does nothing while no
 * accepted task needs them. One part trades materials for temple pieces and reports the price
 * still to be gathered; the other puts on the suit that a task names.
 */
import { type Pattern, templeLock } from '#rules/familyTailor';
import { isForSex } from '#rules/sex';
import { piecesOfSuit } from '../clothes';
import { type Pair, row } from '../core/tables';
import { FEATURE, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { acceptedTasks, CONDITION, isMilestone } from './tasks';

async function patternsLeft(me: ScriptedPlayer): Promise<Pattern[]> {
  const owned = (await me.ask('get_user_all_clothes')).clothes.map(({ clothesid }) => clothesid);
  const hasSuit = (suitId: number) => piecesOfSuit(suitId, me.sex).every((id) => owned.includes(id));
  return rowsOf('clothTemple').filter(
    (each) => isForSex(each, me.sex) && !owned.includes(each.clothId) && !templeLock(each, me.level, hasSuit),
  );
}

/**
 * Exchanges materials for clothes in the temple, as long as a task asks for such an exchange. Returns the materials
 * that the next piece costs.
 */
export async function visitTemple(me: ScriptedPlayer): Promise<readonly Pair[]> {
  if (!me.mayUse(FEATURE.TEMPLE) || (await acceptedTasks(me, CONDITION.EXCHANGE_CLOTHES)).length === 0)
    return [];
  const patterns = await patternsLeft(me);
  const ready = patterns.find(({ materials }) => me.has(materials));
  // If nothing is affordable, the full price of the first remaining pattern is returned, including
  // materials already held.
  if (!ready) return patterns[0]?.materials ?? [];
  await me.ask('create_tailor_temple_clothes', { clothesid: ready.clothId });
  // Asks for tasks and owned clothes again, since the exchange may have finished the task or
  // unlocked a pattern.
  return visitTemple(me);
}

export async function dressUp(me: ScriptedPlayer): Promise<void> {
  const errand = (await acceptedTasks(me, CONDITION.WEAR_SUIT)).find(isMilestone);
  if (!errand) return;
  const kindOf = (id: number): number => row('itemCloth', id)!.kind;
  const worn = (await me.ask('get_user_info')).baseInfo!.curClothes;
  // Later entries replace earlier ones of the same kind, so pieces of the suit displace worn ones.
  const byKind = new Map([...worn, ...piecesOfSuit(errand.target, me.sex)].map((id) => [kindOf(id), id]));
  await me.attempt('save_user_clothes', { clothesid: [...byKind.values()] });
}
