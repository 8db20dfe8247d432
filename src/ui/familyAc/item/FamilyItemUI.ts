/*
 * Defines one row of the family table together with the columns that FamilyAcModuleUI hands to
 * headings(), so that headings and cells line up.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';
import { rowLook } from '../../family/parts';

/**
 * The height fits the row; headings() replaces it with 44 for the strip.
 */
const column = (x: number, width: number) => ({ ...CENTRED, x, width, height: 58 });

/**
 * The keys are the heading texts. Each column starts where the last one ends: 10 + 190 = 200, 200
 * + 80 = 280.
 */
export const COLUMNS = {
  家族名称: column(10, 190),
  等级: column(200, 80),
  活跃度: column(280, 100),
  等级限制: column(380, 116),
  人数: column(496, 114),
};

/** A row of the table of families. */
export const FamilyItemUI = {
  type: 'View',
  props: { width: 620, height: 58 },
  child: [
    ...rowLook(620, 58),
    label('txName', COLUMNS.家族名称),
    label('txLv', COLUMNS.等级),
    label('txLiveness', COLUMNS.活跃度),
    label('txLvLimit', COLUMNS.等级限制),
    label('txCount', COLUMNS.人数),
  ],
} as const satisfies ViewDescription;
