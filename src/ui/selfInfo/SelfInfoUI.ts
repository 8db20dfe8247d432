/*
 * Builds the player information screen: a figure at the left, three tabs over a window at the
 * right, and a row of buttons at the bottom. boxTabs stands at the origin, so a view that takes
 * PANEL as its props lines up with the window ground when put there. The friend buttons and the
 * player's own buttons share the same places, so one group has to be hidden while the other shows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { ground, screenHead } from '../commonUI/windowParts';
import { PANEL } from './panel';

/**
 * Columns 220 apart, used by both groups. btnBlock and btnCancelBlock both stand at RIGHT, so they
 * too must take turns.
 */
const [LEFT, MIDDLE, RIGHT] = [700, 920, 1140];
const y = 698;

export const SelfInfoUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { var: 'mcPersonCon', x: 290, y: 375, scaleX: 1.45, scaleY: 1.45 } },
    button('btnHomeVisitInfo', '来访记录', 'blue', { x: 290, y, width: 200 }),
    tab('tab_0', '个人', { x: 604, y: 88 }),
    tab('tab_1', '服饰', { x: 774, y: 88 }),
    tab('tab_2', '背包', { x: 944, y: 88 }),
    ground('window', PANEL),
    { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 1080, y: 88 } },
    { type: 'Box', props: { var: 'boxTabs' } },
    {
      type: 'Box',
      props: { var: 'mcFriendBtns' },
      child: [
        button('btnChat', '私聊', 'blue', { x: LEFT, y }),
        button('btnAddFriend', '加好友', 'green', { x: MIDDLE, y }),
        button('btnBlock', '拉黑', 'pink', { x: RIGHT, y }),
        button('btnCancelBlock', '取消拉黑', 'yellow', { x: RIGHT, y }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcMyselfBtns' },
      child: [
        button('btnHelp', '帮助', 'blue', { x: LEFT, y }),
        button('btnCode', '兑换码', 'yellow', { x: MIDDLE, y }),
        button('btnSet', '设置', 'green', { x: RIGHT, y }),
      ],
    },
    ...screenHead('个人信息', 'btnClose'),
  ],
} as const satisfies ViewDescription;
