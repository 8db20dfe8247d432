/*
 * Lays out the pop-up for choosing a skill: a scrolling list of skill cards, a row of page marks
 * below it, and buttons to cancel or confirm. The close button is `btnBack`, set by `titled`, so
 * it is a separate node from `btnCancle`.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { ground } from '../../commonUI/windowParts';
import { PraySkillRenderUI } from '../render/PraySkillRenderUI';
import { titled } from './titled';

/**
 * The list fits three by three cards exactly: 3 * 364 + 2 * 6 = 1104 wide and 3 * 156 + 2 * 4 =
 * 476 high. Change the card size or the gaps and these two figures must follow. A page mark is a
 * clip of two frames side by side.
 */
export const PrayUI = {
  type: 'View',
  props: { width: 1204, height: 670 },
  child: [
    ...titled('选择神祈技能'),
    ground('inset', { x: 36, y: 52, width: 1132, height: 500 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 50,
        y: 64,
        width: 1104,
        height: 476,
        repeatX: 3,
        spaceX: 6,
        spaceY: 4,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: PraySkillRenderUI } }],
    },
    {
      type: 'List',
      props: { var: 'listPage', centerX: 0, y: 586, repeatY: 1, spaceX: 4 },
      child: [
        {
          type: 'Clip',
          props: { renderType: 'render', skin: 'formation/page.png', clipX: 2, width: 40, height: 40 },
        },
      ],
    },
    button('btnCancle', '取消', 'pink', { x: 422, y: 606, sound: 'error' }),
    button('btnSure', '确定', 'green', { x: 782, y: 606, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
