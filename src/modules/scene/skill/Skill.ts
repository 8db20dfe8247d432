/*
 * Wraps one row of `SkillBase`. An id without a row throws.
 */
import * as xls from '#core/xls/xls';

export const SkillType = { NORMAL: 0, ANGER: 1, PRAY: 2 } as const;

export class Skill {
  readonly config: xls.Row<'SkillBase'>;

  constructor(readonly id: number) {
    const config = xls.get('SkillBase').get(id);
    if (!config) throw new Error(`There is no skill ${id}`);
    this.config = config;
  }

  /**
   * A cost of 0 gives NORMAL, 1 gives ANGER, and 2 or more gives PRAY.
   */
  get type(): number {
    return Math.min(this.config.skillCost.v1, SkillType.PRAY);
  }
}
