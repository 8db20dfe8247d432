/*
 * Describes a row of the member table, whose labels take their places from `COLUMNS`.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';
import { rowLook } from '../parts';

const column = (x: number, width: number) => ({ ...CENTRED, x, width, height: 56 });

/**
 * Each column starts where the one before ends, such as 8 + 180 = 188, so a new width shifts all
 * later columns. The last ends at 586, which leaves 8 on both sides.
 */
export const COLUMNS = {
  成员名称: column(8, 180),
  等级: column(188, 70),
  职位: column(258, 94),
  贡献: column(352, 100),
  状态: column(452, 134),
};

/** A row of the member table. */
export const MemberItemUI = {
  type: 'View',
  props: { width: 594, height: 56 },
  child: [
    ...rowLook(594, 56),
    label('txName', COLUMNS.成员名称),
    label('txLv', COLUMNS.等级),
    label('txPost', COLUMNS.职位),
    label('txDonate', COLUMNS.贡献),
    label('txLine', { ...COLUMNS.状态, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;
