import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';

const TAB = { width: 180, height: 58 } as const;
const tabX = (place: number) => 296 + place * 194;

const tab = <const Name extends string>(name: Name, place: number) =>
  ({
    type: 'Clip',
    props: { ...TAB, var: name, skin: 'friends/tab.png', clipY: 2, x: tabX(place), y: 2, mouseEnabled: true },
  }) as const;

const onTab = (place: number) => ({ x: tabX(place) + 30, y: 16, width: 120, height: 36 }) as const;
const tabName = (skin: string, place: number) =>
  ({ type: 'Image', props: { ...onTab(place), skin: `friends/${skin}.png` } }) as const;

/** The row of buttons below the list. */
const FOOT = 584;
const box = { width: 1147, height: 658, mouseThrough: true } as const;
const [LEFT, MIDDLE, RIGHT] = [150, 800, 996];

/** What an empty list says, under a picture of the flower pet. */
const hint = <const Name extends string>(name: Name, text: string, place: object = {}) => {
  const look = { x: 84, y: 384, width: 979, align: 'center', fontSize: 26, color: '#8a5f3c', visible: false };
  const pet = { skin: 'friends/lonely.png', x: 404, y: -184, width: 170, height: 170 };
  return {
    type: 'Label',
    props: { ...look, ...place, var: name, text },
    child: [{ type: 'Image', props: pet }],
  } as const;
};
const capsule = { skin: 'friends/capsule.png', sizeGrid: '0,22,0,22' } as const;

/** The player's friends, and whoever may become one or must not. */
export const FriendMainUI = {
  type: 'View',
  props: { width: 1147, height: 658 },
  child: [
    tab('tab1', 0),
    tab('tab2', 1),
    tab('tab3', 2),
    tab('tab4', 3),
    {
      type: 'Image',
      props: { skin: 'friends/window.png', y: 52, width: 1147, height: 606, sizeGrid: '40,40,40,40' },
    },
    { type: 'Image', props: { skin: 'friends/title.png', x: 14, y: 14, width: 260, height: 72 } },
    tabName('tabList', 0),
    tabName('tabFind', 1),
    {
      type: 'VelaButton',
      props: {
        ...onTab(2),
        x: tabX(2) + 90,
        y: 34,
        skin: 'friends/tabApply.png',
        mouseEnabled: false,
        redPoint: '1101',
        redX: 118,
        redY: -12,
      },
    },
    tabName('tabBlackList', 3),
    {
      type: 'Image',
      props: { skin: 'friends/inset.png', x: 62, y: 98, width: 1023, height: 420, sizeGrid: '24,24,24,24' },
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxFind' },
      child: [
        { type: 'Image', props: { ...capsule, x: 84, y: 108, width: 780, height: 54 } },
        { type: 'Image', props: { skin: 'friends/find.png', x: 98, y: 115, width: 38, height: 38 } },
        {
          type: 'Label',
          props: {
            var: 'lbPrompt',
            text: '点击此处输入想要查找角色ID',
            x: 146,
            y: 122,
            fontSize: 23,
            color: '#b2a08c',
          },
        },
        {
          type: 'TextInput',
          props: { var: 'inputName', x: 146, y: 110, width: 690, height: 46, maxChars: 10, fontSize: 24 },
        },
        textButton('btnFind', 'commonBtn/btn_l_b.png', 'friends/search.png', {
          x: 970,
          y: 135,
          height: 58,
          fontY: 10,
        }),
        hint('txtFindTips', '当前没有可推荐好友，点击左下角刷新吧^_^', { y: 410 }),
        textButton('btnRefresh', 'commonBtn/btn_l_b.png', 'friends/refresh.png', { x: LEFT, y: FOOT }),
        textButton('btnAllAdd', 'commonBtn/btn_l_green.png', 'friends/addAll.png', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxList' },
      child: [
        hint('lbDec1', '您还没有小伙伴，我们给您推荐一些^_^', { width: 680, align: 'right' }),
        {
          type: 'Label',
          props: {
            var: 'lbLink',
            text: '【前往】',
            x: 766,
            y: 384,
            fontSize: 26,
            color: '#33789f',
            underline: true,
            mouseEnabled: true,
            visible: false,
          },
        },
        textButton('btnList', 'commonBtn/btn_l_p.png', 'friends/toDelete.png', { x: LEFT, y: FOOT }),
        textButton('btnAllGet', 'commonBtn/btn_l_y.png', 'friends/claimAll.png', { x: MIDDLE, y: FOOT }),
        textButton('btnAllGive', 'commonBtn/btn_l_green.png', 'friends/giveAll.png', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxApply' },
      child: [
        hint('lbDesc', '当前没有玩家申请成为你的好友，快点让大家认识你吧^_^'),
        {
          type: 'Image',
          props: {
            var: 'imgCheck',
            skin: 'friends/check.png',
            x: 64,
            y: 562,
            width: 44,
            height: 44,
            mouseEnabled: true,
          },
        },
        {
          type: 'Image',
          props: { var: 'imgSelect', skin: 'friends/tick.png', x: 66, y: 562, width: 42, height: 40 },
        },
        { type: 'Label', props: { text: '拒绝任何申请', x: 118, y: 572, fontSize: 23 } },
        textButton('btnAllRefuse', 'commonBtn/btn_l_p.png', 'friends/refuseAll.png', { x: MIDDLE, y: FOOT }),
        textButton('btnAllAgree', 'commonBtn/btn_l_green.png', 'friends/agreeAll.png', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxBlackList' },
      child: [
        hint('txtNoBlack', '当前暂无加入黑名单的玩家'),
        { type: 'Image', props: { ...capsule, x: 62, y: 560, width: 270, height: 50 } },
        { type: 'Label', props: { text: '黑名单上限：', x: 84, y: 572, fontSize: 23 } },
        {
          type: 'Label',
          props: { var: 'txtBlackListLimitNum', x: 224, y: 572, fontSize: 23, color: '#b94866' },
        },
      ],
    },
    textButton('btnDelete', 'commonBtn/btn_l_b.png', 'friends/toList.png', { x: LEFT, y: FOOT }),
    {
      type: 'Box',
      props: { var: 'mcFriendLimitInfo', x: 284, y: 560, width: 370, height: 50 },
      child: [
        { type: 'Image', props: { ...capsule, width: 370, height: 50 } },
        { type: 'Label', props: { text: '好友上限：', x: 22, y: 12, fontSize: 23 } },
        { type: 'Label', props: { var: 'lbLimit', x: 138, y: 12, fontSize: 23, color: '#b94866' } },
        { type: 'Image', props: { skin: 'friends/pet.png', x: 236, y: 5, width: 38, height: 38 } },
        { type: 'Label', props: { var: 'txtExAddNum', x: 278, y: 12, fontSize: 23, color: '#6c4ea3' } },
      ],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', sound: 'normal', skin: 'commonBtn/btn_close.png', x: 1114, y: 70 },
    },
  ],
} as const satisfies ViewDescription;
