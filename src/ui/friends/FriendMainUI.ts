/*
 * Lays out the friends window: four tabs, a sunken ground, and a box of controls for each tab. The
 * boxes lie on top of each other, so the code behind the tabs has to show one and hide the rest.
 * btnDelete and mcFriendLimitInfo stand outside those boxes and need switching of their own.
 * btnDelete shares its spot with btnList and btnRefresh, and the limit panel overlaps the ground
 * of the block list's limit, so showing them together would cover controls.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { emptyNote } from '../commonUI/emptyNote';
import { picture } from '../commonUI/nodes';
import { label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Tabs 0 to 3 start at 74, 250, 426 and 602. The red point of the third tab is placed from the
 * same function, at 426 + 148 = 574, so it moves along with its tab.
 */
const tabX = (place: number) => 74 + place * 176;

/** The y of the buttons below the list. */
const FOOT = 588;
/**
 * The x of the footer buttons. The wide gap between LEFT and MIDDLE holds the friend limit panel,
 * which runs from 284 to 654.
 */
const [LEFT, MIDDLE, RIGHT] = [152, 800, 996];
/**
 * Has the window's size and no offset, so children use window coordinates. The boxes come after
 * the tabs and would cover them; mouseThrough lets taps on empty parts reach what is behind.
 */
const box = { width: 1147, height: 658, mouseThrough: true } as const;
/**
 * Spread first, so a later property wins: txtExAddNum keeps the y and size but takes its own
 * colour.
 */
const NUMBER = { y: 576, fontSize: 23, color: '#b94866' } as const;

/**
 * The area the empty notes are placed by: the sunken ground less 22 at each side, 62 + 22 = 84 and
 * 1085 - 22 = 1063.
 */
const SHELF = { x: 84, y: 112, width: 979, height: 420 };

/** The player's friends, and the lists for searching, applications and blocked players. */
export const FriendMainUI = {
  type: 'View',
  props: { width: 1147, height: 658 },
  child: [
    ...popupWindow('好友'),
    tab('tab1', '好友列表', { x: tabX(0), y: 56 }),
    tab('tab2', '查找好友', { x: tabX(1), y: 56 }),
    tab('tab3', '好友申请', { x: tabX(2), y: 56 }),
    tab('tab4', '黑名单', { x: tabX(3), y: 56 }),
    {
      type: 'VelaButton',
      props: { x: tabX(2) + 148, y: 66, width: 26, height: 26, mouseEnabled: false, redPoint: '1101' },
    },
    ground('inset', { x: 62, y: 112, width: 1023, height: 420 }),
    {
      type: 'Box',
      props: { ...box, var: 'boxFind' },
      child: [
        ground('cream', { x: 84, y: 122, width: 780, height: 54 }),
        { type: 'Image', props: { skin: 'friends/find.png', x: 98, y: 129, width: 38, height: 38 } },
        label('lbPrompt', {
          text: '点击此处输入想要查找角色ID',
          x: 146,
          y: 136,
          fontSize: 23,
          color: '#b2a08c',
        }),
        {
          type: 'TextInput',
          props: { var: 'inputName', x: 146, y: 124, width: 690, height: 46, maxChars: 10, fontSize: 24 },
        },
        button('btnFind', '搜索', 'blue', { x: 970, y: 149, height: 58 }),
        emptyNote('txtFindTips', '当前没有可推荐好友，点击左下角刷新吧^_^', SHELF, { y: 424 }),
        button('btnRefresh', '刷新', 'blue', { x: LEFT, y: FOOT }),
        button('btnAllAdd', '全部添加', 'green', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxList' },
      child: [
        emptyNote('lbDec1', '您还没有小伙伴，我们给您推荐一些^_^', SHELF, { width: 680, align: 'right' }),
        label('lbLink', {
          text: '【前往】',
          x: 766,
          y: 392,
          fontSize: 26,
          color: '#33789f',
          underline: true,
          mouseEnabled: true,
          visible: false,
        }),
        button('btnList', '删除好友', 'pink', { x: LEFT, y: FOOT }),
        button('btnAllGet', '全部领取', 'yellow', { x: MIDDLE, y: FOOT }),
        button('btnAllGive', '全部赠送', 'green', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxApply' },
      child: [
        emptyNote('lbDesc', '当前没有玩家申请成为你的好友，快点让大家认识你吧^_^', SHELF),
        picture('imgCheck', {
          skin: 'friends/check.png',
          x: 64,
          y: 566,
          width: 44,
          height: 44,
          mouseEnabled: true,
        }),
        picture('imgSelect', { skin: 'friends/tick.png', x: 66, y: 566, width: 42, height: 40 }),
        words('拒绝任何申请', { x: 118, y: 576, fontSize: 23 }),
        button('btnAllRefuse', '全部拒绝', 'pink', { x: MIDDLE, y: FOOT }),
        button('btnAllAgree', '全部同意', 'green', { x: RIGHT, y: FOOT }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxBlackList' },
      child: [
        emptyNote('txtNoBlack', '当前暂无加入黑名单的玩家', SHELF),
        ground('cream', { x: 62, y: 564, width: 270, height: 50 }),
        words('黑名单上限：', { x: 84, y: 576, fontSize: 23 }),
        label('txtBlackListLimitNum', { ...NUMBER, x: 224 }),
      ],
    },
    button('btnDelete', '好友列表', 'blue', { x: LEFT, y: FOOT }),
    {
      type: 'Box',
      props: { ...box, var: 'mcFriendLimitInfo' },
      child: [
        ground('cream', { x: 284, y: 564, width: 370, height: 50 }),
        words('好友上限：', { x: 306, y: 576, fontSize: 23 }),
        label('lbLimit', { ...NUMBER, x: 422 }),
        { type: 'Image', props: { skin: 'friends/pet.png', x: 520, y: 569, width: 38, height: 38 } },
        label('txtExAddNum', { ...NUMBER, x: 562, color: '#6c4ea3' }),
      ],
    },
  ],
} as const satisfies ViewDescription;
