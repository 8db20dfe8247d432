/*
 * Lays out the monthly sign-in panel: a scrolling grid of days at the left, three rewards for
 * total days at the right, and the sign-in controls below those. The fade pictures follow the grid
 * in the child order because they must be drawn over its rows. The button btnSign and the box
 * boxResign overlap, so they stand for two states of the same place.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { scrollTrack } from '../../commonUI/scrollTrack';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FRAME, mark, picture } from '../parts';
import { DailyLoginRenderUI } from '../render/DailyLoginRenderUI';
import { DaysRewardUI } from '../render/DaysRewardUI';

/**
 * The width is exactly five cells of 122 and four gaps of 2, or 618. The height cuts through the
 * fourth row, as three rows with their gaps take 366 of 446.
 */
const GRID = { x: 48, y: 130, width: 618, height: 446 } as const;
/**
 * The lower fade starts at 130 + 446 - 24 = 552, so it ends flush with the grid.
 */
const FADE = { x: GRID.x, width: GRID.width, height: 24 } as const;

export const DailyLoginPanel2UI = {
  type: 'View',
  props: FRAME,
  child: [
    {
      type: 'FontClip',
      props: {
        var: 'txtMonth',
        skin: 'activity/monthDigits.png',
        sheet: '0123456789',
        x: 36,
        y: 56,
        width: 72,
        spaceX: -6,
        align: 'right',
      },
    },
    picture('month', { x: 106, y: 64, width: 50, height: 50 }),
    picture('titleSign', { x: 166, y: 54, width: 270, height: 60 }),
    words('累计签到      天', { x: 494, y: 72, fontSize: 26 }),
    label('txtDay', { x: 586, y: 69, width: 50, align: 'center', fontSize: 30, color: INK.bad }),
    ground('inset', { x: 36, y: 120, width: 664, height: 466 }),
    {
      type: 'List',
      props: { ...GRID, var: 'list', repeatX: 5, spaceX: 2, spaceY: 2, vScrollBarSkin: '' },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: DailyLoginRenderUI } }],
    },
    mark('imgTop', 'fadeTop', { ...FADE, y: GRID.y }),
    mark('imBot', 'fadeBottom', { ...FADE, y: GRID.y + GRID.height - FADE.height }),
    scrollTrack('imgProgress', 'imgBar', { x: 672, y: 140, height: 426 }),
    {
      type: 'List',
      props: { var: 'listDay', x: 712, y: 58, repeatX: 1, repeatY: 3, spaceY: 6 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: DaysRewardUI } }],
    },
    button('btnSign', '签到', 'green', { x: 878, y: 560, width: 220, height: 66 }),
    {
      type: 'Box',
      props: { var: 'boxResign', x: 712, y: 470, width: 332, height: 123 },
      // The price is where the button 签到 was, so that a second tap there does not pay for anything.
      child: [
        button('btnResign', '补签', 'yellow', { x: 166, y: 29, width: 220, height: 58 }),
        words('消耗：', { x: 92, y: 78 }),
        { type: 'Image', props: { var: 'imgResignCoin', x: 152, y: 70, width: 40, height: 40 } },
        label('txtResignCost', { x: 196, y: 78 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
