/*
 * Lays out the daily page: the task list, and below it a card with the activity points and their
 * bar. Both `mcActivePanel` and `boxTips` start hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FOOT, PAGE, taskList } from './pageParts';

/**
 * The empty and the full bar share these values, so one lies exactly over the other. Positions
 * count from `mcActivePanel`: the bar starts at 236 + 20 = 256 on the page.
 */
const BAR = { x: 20, y: 66, width: 650, height: 23, sizeGrid: '0,12,0,12' } as const;

/**
 * The contents of `boxTips` are centred on its x of 0, so setting the box's x to the middle of a
 * chest centres the tip there. The tip ends at 280 + 180 = 460, just above the card at 464.
 */
export const DailyTaskPanelUI = {
  type: 'Box',
  props: PAGE,
  child: [
    ...taskList('mcDiaryTaskList'),
    ground('mint', FOOT),
    { type: 'Image', props: { skin: 'task/actIcon.png', x: 24, y: 482, width: 82, height: 82 } },
    {
      type: 'Box',
      props: { var: 'mcActivePanel', x: 236, y: FOOT.y, visible: false },
      child: [
        words('活跃度', { x: -120, y: 26, fontSize: 24, bold: true }),
        label('txtActive', { x: -120, y: 63, fontSize: 26, bold: true, color: INK.good }),
        { type: 'Image', props: { ...BAR, var: 'imgProBg', skin: 'task/barBack.png' } },
        { type: 'Image', props: { ...BAR, var: 'imgProgress', skin: 'task/barFull.png' } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxTips', y: 280, visible: false, mouseEnabled: false },
      child: [
        {
          type: 'Image',
          props: {
            var: 'imgTipsBg',
            skin: 'task/tip.png',
            sizeGrid: '24,24,24,24',
            width: 232,
            height: 180,
            anchorX: 0.5,
          },
        },
        label('txtPoint', { ...CENTRED, x: -120, y: 14, width: 240, fontSize: 20, bold: true }),
        itemList('listTip', { y: 44, spaceX: 16 }, 0.7),
      ],
    },
  ],
} as const satisfies ViewDescription;
