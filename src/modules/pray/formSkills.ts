import * as xls from '#core/xls/xls';

/**
 * Returns the two battle skills of a prayer form and its prayer skill, with null for each that the form does not have.
 */
export function formSkills(formId: number): (xls.Row<'SkillBase'> | null)[] {
  const { skillId, blessSkillId } = xls.get('godprayBase').get(formId)!;
  return [...skillId, blessSkillId].map((id) => xls.get('SkillBase').get(id));
}
