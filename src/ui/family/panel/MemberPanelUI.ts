import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { listOf } from '../../commonUI/nodes';
import { scrollTrack } from '../../commonUI/scrollTrack';
import { ground } from '../../commonUI/windowParts';
import { COLUMNS, MemberItemUI } from '../item/MemberItemUI';
import { headings, ROWS } from '../parts';
import { DetailPanelUI } from './DetailPanelUI';

/** The tab of the members. */
export const MemberPanelUI = {
  type: 'View',
  props: { width: 970, height: 554 },
  child: [
    { type: 'Box', props: { var: 'detail', y: 6, runtime: DetailPanelUI } },
    ground('paper', { x: 350, y: 6, width: 602, height: 452 }),
    headings({ x: 354, y: 10, width: 594 }, COLUMNS),
    listOf('list', MemberItemUI, { ...ROWS, x: 354, y: 58, width: 594, height: 392 }),
    scrollTrack('boxBar', 'imgBar', { x: 955, y: 44, height: 413 }),
    button('btnCon', '申请条件', 'blue', { x: 450, y: 510, width: 190 }),
    button('btnList', '申请列表', 'green', { x: 651, y: 510, width: 190 }),
    button('btnLeave', '离开家族', 'pink', { x: 852, y: 510, width: 190 }),
  ],
} as const satisfies ViewDescription;
