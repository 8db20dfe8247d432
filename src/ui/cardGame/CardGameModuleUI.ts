/*
 * Describes the card-matching screen: a board in the middle, the remaining count on the left and a
 * host with a speech bubble on the right. Cards and light effects have separate layers of the same
 * size. Playing talk reveals the bubble, lets it grow and hides it again.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { counter, figures, hint, speechBubble } from '../miniGame/parts';

/**
 * Names the skeleton file of the host; the start panel imports it too, so both show the same
 * figure.
 */
export const HOST = 1410001;
/**
 * Half of the view's width of 1334, and also the middle of the board: 357 + 620 / 2.
 */
const MIDDLE = 667;
/**
 * Shared by both layers so that one position means the same spot in each. boxLight lies above the
 * cards and ignores the mouse, so clicks still reach them.
 */
const BOARD = { x: 357, y: 104, width: 620, height: 598 } as const;
/**
 * Ties boxTalk to its animation node; the two must stay equal.
 */
const TALK = 1;

/**
 * Ten frames at 60 per second, a sixth of a second. The pivot (34, 120) keeps the bubble's lower
 * edge in place meanwhile.
 */
const grows = [
  { index: 0, value: 0, tween: true },
  { index: 10, value: 1 },
];
/**
 * The bubble is gone after 120 frames, or two seconds.
 */
const visible = [
  { index: 0, value: true },
  { index: 120, value: false },
];

export const CardGameModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    ground('window', { x: 323, y: 76, width: 688, height: 642 }),
    { type: 'Box', props: { ...BOARD, var: 'boxCardCon' } },
    { type: 'Box', props: { ...BOARD, var: 'boxLight', mouseEnabled: false } },
    counter('txtTime', '倒计时', MIDDLE),
    ground('window', { x: 70, y: 250, width: 210, height: 256 }),
    {
      type: 'Image',
      props: { skin: 'cardGame/mcBack.png', x: 128, y: 292, scaleX: 0.55, scaleY: 0.55, rotation: -10 },
    },
    {
      type: 'Image',
      props: { skin: 'cardGame/mo1.png', x: 174, y: 280, scaleX: 0.55, scaleY: 0.55, rotation: 10 },
    },
    words('剩余个数', { ...CENTRED, x: 70, y: 376, width: 210, height: 40, fontSize: 28 }),
    figures('txtNum', { x: 175, y: 444 }),
    hint('限定时间内消除所有魔物即完成本关挑战', MIDDLE),
    {
      type: 'SkeletonPlayer',
      props: {
        var: 'skHost',
        url: `res/itemUI/roleAni/${HOST}.sk`,
        x: 1172,
        y: 510,
        scaleX: 0.62,
        scaleY: 0.62,
      },
    },
    {
      type: 'Box',
      compId: TALK,
      props: {
        var: 'boxTalk',
        x: 1060,
        y: 270,
        width: 290,
        height: 120,
        pivotX: 34,
        pivotY: 120,
        visible: false,
      },
      child: [
        speechBubble({ width: 290, height: 120 }),
        label('txtTalk', { ...CENTRED, x: 24, y: 10, width: 242, height: 88, fontSize: 24, wordWrap: true }),
      ],
    },
    ...screenHead('翻牌游戏', 'btnClose'),
  ],
  animations: [
    {
      name: 'talk',
      frameRate: 60,
      nodes: [{ target: TALK, keyframes: { scaleX: grows, scaleY: grows, visible } }],
    },
  ],
} as const satisfies ViewDescription;
