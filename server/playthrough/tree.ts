import { DEW } from '#rules/spirittree';
import { FEATURE, type ScriptedPlayer } from './ScriptedPlayer';
import { buy } from './shopping';
import { acceptedTasks, CONDITION, isMilestone } from './tasks';

/** The shop sells dew only in packs of this size. */
const DEW_PACK = 10;

/** Number of waterings that main tasks and expansions still ask for. */
const wateringsOwed = async (me: ScriptedPlayer): Promise<number> =>
  Math.max(0, ...(await acceptedTasks(me, CONDITION.WATER_TREE)).filter(isMilestone).map(({ left }) => left));

/** Uses all dew for the tree at once. Real players do so too, because they do not know that later tasks need dew. */
export async function tendTree(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.TREE)) return;
  if ((await wateringsOwed(me)) > me.count(DEW)) await buy(me, DEW, DEW_PACK);
  do await me.attempt('collect_all_flower_god_crystal');
  while (await me.attempt('water_spirit_tree', { flag: 0 }));
  while (await me.attempt('spirit_tree_upgrade_level')) me.treeLevel++;
}
