/*
 * Lays out the two endings of a round as separate boxes in one view, boxWin and boxLose. Neither
 * starts hidden, so the code that fills the view has to choose which one shows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemList } from '../commonUI/items';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground, paper } from '../commonUI/windowParts';

/**
 * Used for layers as large as the stage. With mouseThrough, their empty areas do not hold back
 * touches from what lies behind.
 */
const WHOLE = { width: 1334, height: 750, mouseThrough: true } as const;
/**
 * Right-aligned text ends at x = 60 + 300 = 360, and VALUE starts 16 further on. Both share one
 * height and a middle valign, so their different font sizes still line up.
 */
const CAPTION = { x: 60, width: 300, height: 44, align: 'right', valign: 'middle', fontSize: 28 } as const;
const VALUE = { fontSize: 36, color: INK.bad, x: 376, width: 200, height: 44, valign: 'middle' } as const;

/**
 * Sticks out 176 above its panel and reaches 220 - 176 = 44 into it, so the panel's own text has
 * to start lower.
 */
const title = (skin: string) =>
  ({ type: 'Image', props: { skin, centerX: 0, y: -176, width: 560, height: 220 } }) as const;

/**
 * The label txtNoReward lies in the same inset as the list and stands in for it when there is
 * nothing to list.
 */
const won = [
  { type: 'Image', props: { var: 'imgRole', x: 60, y: 10, width: 480, height: 720 } },
  {
    type: 'Box',
    props: { ...WHOLE, var: 'boxTalk' },
    child: [
      ground('cream', { x: 80, y: 556, width: 440, height: 124 }),
      label('txtName', { x: 104, y: 570, fontSize: 26, color: INK.bad }),
      label('txtTalk', { x: 104, y: 608, width: 392, leading: 4, wordWrap: true }),
    ],
  },
  {
    type: 'Box',
    props: { x: 590, y: 210, width: 660, height: 440, mouseThrough: true },
    child: [
      paper,
      title('miniGameResult/won.png'),
      words('本轮结算分数：', { ...CAPTION, y: 52 }),
      label('txtScore', { ...VALUE, y: 52 }),
      label('txtTitle', { ...CAPTION, y: 100, width: 272 }),
      label('txtValue', { ...VALUE, y: 100 }),
      ground('inset', { x: 36, y: 160, width: 588, height: 246 }),
      words('获得奖励', { ...CENTRED, y: 172, width: 660, height: 40, fontSize: 26 }),
      itemList('list', { centerX: 0, y: 218 }),
      label('txtNoReward', {
        ...CENTRED,
        text: '这一关的奖励已经收下过啦',
        y: 280,
        width: 660,
        color: INK.soft,
      }),
    ],
  },
  words('点击屏幕继续', { ...outlined('grey', 26), x: 590, y: 674, width: 660, align: 'center' }),
] as const;

/**
 * Positions count from the corner of boxLose, whose x of 337 is (1334 - 660) / 2, the middle of
 * the stage.
 */
const lost = [
  paper,
  title('miniGameResult/lost.png'),
  words('别灰心，再试一次吧！', { ...CENTRED, y: 76, width: 660, height: 44, fontSize: 30 }),
  button('btnBack', '返回', 'blue', { x: 170, y: 196 }),
  button('btnAgain', '再来一次', 'green', { x: 400, y: 196 }),
  { type: 'Image', props: { skin: 'miniGameResult/clover.png', x: 500, y: 172, width: 44, height: 44 } },
  label('txtCost', { x: 546, y: 180, fontSize: 28 }),
] as const;

export const MiniGameResultModuleUI = {
  type: 'View',
  props: WHOLE,
  child: [
    { type: 'Box', props: { ...WHOLE, var: 'boxWin' }, child: won },
    {
      type: 'Box',
      props: { var: 'boxLose', x: 337, y: 290, width: 660, height: 290, mouseThrough: true },
      child: lost,
    },
  ],
} as const satisfies ViewDescription;
