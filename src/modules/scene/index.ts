/*
 * Is the entrance to the battle scene for other modules: it starts battles, opens the screen that
 * belongs to a kind of battle, and on import registers the finder for "battle" nodes.
 */
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import type { BattleKind, BattleStage } from '#clientCore/scene/battleStages';
import { CopyManager } from './copy/CopyManager';
import { COPY_KINDS } from './copy/kinds';
import { CampEnum } from './unit/enums';
import { UnitManager } from './unit/UnitManager';

export { AnimationFactory } from './animation/AnimationFactory';

export const battleLayout = (stage: BattleStage): Promise<void> => CopyManager.ins.battleLayout(stage);

export function openStart(kind: BattleKind): void {
  const { moduleName, data } = COPY_KINDS[kind].openMod;
  void ModuleManager.openUnchecked(moduleName, data);
}

// For example, "battle.btnAuto" is a part of the interface; "battle.own2" and "battle.enemy1" are fighters.
registerNodeFinder('battle', (thing) => {
  if (!thing) return CopyManager.ins.currCopy?.ui;
  // "own2" gives the side "own" and the position "2", so the result is the display of unit 2 in
  // the player's team.
  const [, side, position] = /^(own|enemy)(\d)$/.exec(thing) ?? [];
  const team = UnitManager.ins.getTeam(side === 'own' ? CampEnum.MY : CampEnum.MONSTER);
  return team.getUnit(Number(position))?.display;
});
