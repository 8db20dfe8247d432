import * as xls from '#core/xls/xls';

/** A form's two battle skills and its prayer, null where it has none. */
export function formSkills(formId: number): (xls.Row<'SkillBase'> | null)[] {
  const { skillId, blessSkillId } = xls.get('godprayBase').get(formId)!;
  return [...skillId, blessSkillId].map((id) => xls.get('SkillBase').get(id));
}
