// The tables are written for battles by waves. These functions adapt them to the battle by action points.
import * as xls from '#core/xls/xls';
import { pointsFor } from '#rules/battle';

export const TABLES = ['SkillBase', 'BuffBase', 'stageBase', 'characterId', 'monsterBase'] as const;

/** Skills that cost at least this many points have a cut-in. */
const CUT_IN_POINTS = 5;

export interface SkillInfo {
  id: number;
  name: string;
  needMovePoint: number;
  /** The id of the change entry that holds the skill's own damage or healing. */
  keyBuffId: number;
  /** Empty if the skill has no effect. */
  hitEffect: string;
  cutIn: boolean;
}

/**
 * If the table has no row for a skill, returns a free one without effects, so that its action still plays to the end.
 */
export function skillOf(id: number): SkillInfo {
  const row = xls.get('SkillBase').get(id);
  const needMovePoint = row ? pointsFor(row) : 0;
  return {
    id,
    name: row?.skillName ?? '',
    needMovePoint,
    keyBuffId: id,
    hitEffect: row?.artEffect || row?.effectIdx || '',
    cutIn: needMovePoint >= CUT_IN_POINTS,
  };
}

export const isRole = (id: number): boolean =>
  xls.get('characterId').has(id) && !xls.get('monsterBase').has(id);

export const fighterRowOf = (id: number) => xls.get('monsterBase').get(id) ?? xls.get('characterId').get(id);
