import type { ViewDescription } from '#engine/view/ViewDescription';
import { decor } from '../adventure/parts';
import { button } from '../commonUI/controls';
import { listOf, picture } from '../commonUI/nodes';
import { INK, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { ABOVE_MAP, BELOW_MAP, MAP_WINDOW, SCREEN, skinOf, title } from './parts';

export const LOG_LINES = 5;
const LINE = { width: 900, height: 25 } as const;
/**
 * Far from the button that sends a team out, so that a second tap there does not spend leaves or call the team back.
 */
const MAIN_BUTTON = { x: 1172, y: 140 } as const;
/**
 * Where a team that is away shows its remaining time. A player who claims several rewards quickly may open such a team,
 * and must not hit a button.
 */
const CLAIM = { x: 684, y: MAIN_BUTTON.y } as const;

const LogLineUI = {
  type: 'Box',
  props: LINE,
  child: [{ type: 'HTMLDivElement', props: { ...LINE, var: 'txt', fontSize: 20, wordWrap: false } }],
} as const satisfies ViewDescription;

const SearchRewardPanelUI = {
  type: 'Box',
  props: { width: 56, height: 56 },
  child: [
    picture('imgBg', { width: 56, height: 56 }),
    picture('imgIcon', { x: 5, y: 4, width: 46, height: 46 }),
  ],
} as const satisfies ViewDescription;

/** A team that is away, or back with what it has found. */
export const SearchingPanelUI = {
  type: 'View',
  props: SCREEN,
  child: [
    ground('mint', ABOVE_MAP),
    decor(skinOf('compass'), { x: 316, y: 98, width: 80, height: 80 }),
    label('txtMapName', { ...outlined('green', 32), x: 406, y: 120 }),
    button('btnGetReward', '领取奖励', 'green', { ...CLAIM, sound: 'sure' }),
    {
      type: 'Box',
      props: { var: 'boxSearching', mouseThrough: true },
      child: [
        words('剩余时间', { x: 616, y: 106, fontSize: 20, color: INK.soft }),
        label('txtRestTime', { x: 616, y: 134, fontSize: 30, bold: true }),
        button('btnGiveUp', '放弃', 'pink', { x: 856, y: MAIN_BUTTON.y, width: 130, sound: '' }),
        picture('imgLeaf', { x: 962, y: 116, width: 44, height: 44 }),
        label('txtCost', { x: 1008, y: 116, height: 44, valign: 'middle', fontSize: 24, bold: true }),
        button('btnCompleteNow', '立即完成', 'yellow', { ...MAIN_BUTTON, sound: 'normal' }),
      ],
    },
    picture('imgBox', { skin: skinOf('treasure'), x: 950, y: 330, width: 230, height: 230 }),
    {
      type: 'Box',
      props: { var: 'boxReward', x: MAP_WINDOW.x + 8, y: MAP_WINDOW.y + 4 },
      child: [
        { type: 'Image', props: { ...ground('cream', { height: 70 }).props, var: 'imgRewardBg' } },
        title('获得：', { x: 56, y: 34 }),
        listOf('listReward', SearchRewardPanelUI, { x: 96, y: 6, repeatX: 7, repeatY: 1, spaceX: 4 }),
      ],
    },
    ground('paper', BELOW_MAP),
    title('小队日志', { x: BELOW_MAP.x + 32, y: BELOW_MAP.y + 68 }),
    listOf('listLog', LogLineUI, {
      x: BELOW_MAP.x + 64,
      y: BELOW_MAP.y + 7,
      width: LINE.width,
      height: LINE.height * LOG_LINES,
      repeatX: 1,
      vScrollBarSkin: '',
    }),
  ],
} as const satisfies ViewDescription;
