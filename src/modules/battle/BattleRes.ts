/*
 * Builds the paths of battle files from ids and loads them. `BattleControl` gathers the paths of
 * every fighter through `getRoleAllRes`, adds the background and hands the whole list to `load`,
 * which sorts out empty and repeated paths.
 */
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { fighterRowOf, isRole, skillOf } from './tables';

/** Paths of the battle's pictures and skeletons. */
export class BattleRes {
  static getRoleSequenceSkin(id: number): string {
    return `res/battle/sequence/${id}.png`;
  }

  static getRoleCornerSkin(id: number): string {
    return `res/battle/corner/${id}.png`;
  }

  static getCutInSkin(id: number): string {
    return isRole(id) ? pathConfig.getRoleUI(id) : pathConfig.getMonsterUI(id);
  }

  static getSkillIcon(id: number): string {
    return `res/battle/skillIcon/${id}.png`;
  }

  static getBg(id: number): string {
    return `res/battle/bg/${id}.jpg`;
  }

  static getBuffIcon(id: number): string {
    return pathConfig.getBuffIcon(id);
  }

  /** Empty for a skill without an effect. */
  static getSkillEffectUrl(skillId: number): string {
    const { hitEffect } = skillOf(skillId);
    // An empty `hitEffect` is returned as it is; 'fire' would give
    // `res/battle/effect/skillHit/fire.sk`.
    return hitEffect && `res/battle/effect/skillHit/${hitEffect}.sk`;
  }

  /** All files that a fighter needs; some paths may be empty. */
  static getRoleAllRes(id: number): string[] {
    const skills = fighterRowOf(id)?.skillId ?? [];
    const ifRole = (path: string) => (isRole(id) ? path : '');
    // `BattleControl` passes this method to `flatMap` unbound, so it must call its siblings
    // through `BattleRes`, not `this`.
    return [
      pathConfig.getBattleFighterSk(id),
      BattleRes.getRoleSequenceSkin(id),
      ifRole(BattleRes.getRoleCornerSkin(id)),
      ...skills.flatMap((skill) => [
        ifRole(BattleRes.getSkillIcon(skill)),
        BattleRes.getSkillEffectUrl(skill),
      ]),
      skills.some((skill) => skillOf(skill).cutIn) ? BattleRes.getCutInSkin(id) : '',
    ];
  }

  /** Loads each path once. A skeleton is loaded together with its pictures. */
  static async load(paths: string[]): Promise<void> {
    // For 'a.png', '' and 'a.png', this starts one load.
    const loads = [...new Set(paths)].filter(Boolean).map(async (path) => {
      await res.load(path);
      if (path.endsWith('.sk')) await SkeletonTemplate.load(path);
    });
    // One failed load rejects the whole call, though the others run on.
    await Promise.all(loads);
  }
}
