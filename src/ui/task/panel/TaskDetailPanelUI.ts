/*
 * Lays out a popup for one task, with its target, description and rewards on three grounds and a
 * button below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The target and the description wrap at 446 pixels, which keeps them inside grounds that end at x
 * 534. They start 50 pixels below the top of a ground 100 high, so text that wraps beyond the
 * other 50 runs out of it.
 */
const LINE = { x: 64, width: 446, fontSize: 24, wordWrap: true } as const;
const HEADING = { x: 64, fontSize: 20, color: INK.soft } as const;

export const TaskDetailPanelUI = {
  type: 'View',
  props: { width: 574, height: 640 },
  child: [
    ...popupWindow('任务详情'),
    label('txtTaskName', { ...CENTRED, y: 64, width: 574, fontSize: 30, bold: true }),
    ground('mint', { x: 40, y: 116, width: 494, height: 100 }),
    words('任务目标', { ...HEADING, y: 132 }),
    label('txtTarget', { ...LINE, y: 166 }),
    ground('paper', { x: 40, y: 222, width: 494, height: 100 }),
    words('任务描述', { ...HEADING, y: 238 }),
    label('txtContent', { ...LINE, y: 272 }),
    ground('inset', { x: 40, y: 328, width: 494, height: 192 }),
    words('任务奖励', { ...HEADING, y: 342 }),
    itemList('listReward', { x: 58, y: 376 }, 0.76),
    button('btnGo', '前往', 'blue', { x: 287, y: 568 }),
  ],
} as const satisfies ViewDescription;
