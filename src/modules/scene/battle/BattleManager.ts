import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { getSkillEffect } from '#core/res/pathConfig';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { PRIVILEGE } from '#rules/flowerPet';
import { EffectType } from '#rules/scene';
import { loadTemplet } from '../animation/templets';
import { FontManager } from '../font/FontManager';
import type { BoneFighter } from '../unit/BoneFighter';
import { ActionEnum, CampEnum } from '../unit/enums';
import { UnitManager } from '../unit/UnitManager';
import { AttackType, OWN_TEAM } from './BattleConstant';

/** The effect with which an anger skill begins. */
export const FLASH = 'flash';

/** Functions that both actions and buffs use. */
export class BattleManager {
  /** Returns the fighter at a position, or undefined if it has fallen and been removed. */
  static fighterAt(team: number, position: number): BoneFighter | undefined {
    return UnitManager.ins.getTeam(team === OWN_TEAM ? CampEnum.MY : CampEnum.MONSTER).getUnit(position);
  }

  /** Applies one of the server's effects to a fighter, and shows its number. */
  static changeHp(type: number, fighter: BoneFighter, amount: number, isCritical = false): void {
    if (type === EffectType.DAMAGE)
      FontManager.showFont(isCritical ? AttackType.CRIT : AttackType.DAMAGE, amount, fighter);
    if (type === EffectType.CURE) FontManager.showFont(AttackType.CURE, amount, fighter);
    if (type === EffectType.MISS) FontManager.showFont(AttackType.MISS, 0, fighter);
    BattleManager.applyHp(type, fighter, amount);
  }

  /** Applies an effect without showing a number. */
  static applyHp(type: number, fighter: BoneFighter, amount: number): void {
    if (type === EffectType.CURE) fighter.hp += amount;
    if (type !== EffectType.DAMAGE) return;
    fighter.playAction(ActionEnum.HURT);
    fighter.lose(amount);
  }

  /** Loads the effects of a wave while its first actions are shown. */
  static preloadEffects(actions: readonly pb.attack_result[]): void {
    const names = actions.flatMap(({ skillId, buffRes }) => {
      const skill = xls.get('SkillBase').get(skillId);
      const ofBuffs = buffRes.map(({ buffId }) => xls.get('BuffBase').get(buffId)?.effectId);
      return [skill?.castEffect, skill?.effectIdx, skill?.artEffect, ...ofBuffs];
    });
    for (const name of new Set([...names, FLASH])) if (name) void loadTemplet(getSkillEffect(name));
  }

  /** Whether the player may skip a battle without waiting. */
  static checkJumpBattle(): boolean {
    return FlowerPetInfo.getPrivilegeByType(PRIVILEGE.SKIP_BATTLES) > 0;
  }
}
