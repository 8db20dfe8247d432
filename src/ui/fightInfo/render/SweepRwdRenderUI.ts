/*
 * Lays out one row of the list in SweepInfoPanelUI: its heading and experience on top, the rewards
 * below. The row is 156 tall and its ground 150, which leaves a gap of 6 between rows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

export const SweepRwdRenderUI = {
  type: 'Box',
  props: { width: 572, height: 156 },
  child: [
    ground('cream', { width: 572, height: 150 }),
    label('txtTimes', { x: 24, y: 14, fontSize: 24 }),
    { type: 'Image', props: { skin: 'fightInfo/exp.png', x: 430, y: 8, width: 38, height: 38 } },
    label('txtExp', { x: 474, y: 14, fontSize: 24, color: INK.good }),
    itemList('listRwd', { x: 20, y: 48, spaceX: 15 }, 0.62),
  ],
} as const satisfies ViewDescription;
