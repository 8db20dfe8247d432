/*
 * Describes a gallery page of timeline animations, with both the nodes and the keyframes that move
 * them. An animation finds its node by number: target in the animation must equal compId on the
 * node. The ids are kept apart in ranges, 10 to 20 for the runners, 30 and 31 for the flip, 40 for
 * the butterfly and 50 to 54 for the flowers. Rows of similar nodes are built from arrays, and the
 * animations map over the same arrays to stay in step.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from './button';
import { card } from './card';

/**
 * The position of a name decides its lane, its runner's id and its track in the race animation.
 * The card title states the count of eleven in words, and a twelfth label would start at 46 + 11 *
 * 23 = 299, almost at the card's end of 310.
 */
const EASINGS = [
  'linearNone',
  'linearIn',
  'quadIn',
  'quadOut',
  'quadInOut',
  'cubicOut',
  'cubicInOut',
  'backIn',
  'backOut',
  'backInOut',
  'elasticInOut',
];
/**
 * Colours repeat after five runners, so the sixth (index 5) takes the first one again.
 */
const TONES = ['#63ae3c', '#f0a32b', '#ee7393', '#58aedc', '#a07fdb'];

/**
 * A label's y is its top and a circle's y is its centre, so the runners start at 55 instead of 46
 * to stand level with the names.
 */
const lanes = EASINGS.map((name, index) => ({
  type: 'Label',
  props: { text: name, x: 20, y: 46 + index * 23, fontSize: 16 },
}));
/**
 * The race animation computes the same 10 + index for its targets, so change both places together.
 */
const runners = EASINGS.map((_, index) => ({
  type: 'Circle',
  props: { x: 170, y: 55 + index * 23, radius: 9, fillColor: TONES[index % TONES.length] },
  compId: 10 + index,
}));

/**
 * With anchorY 1 a flower turns about its foot, as if it grew from the ground. The sway animation
 * reads compId from this array, so its targets follow the ids given here.
 */
const flowers = ['seed', 'tulip', 'rose', 'cherry', 'clover'].map((name, index) => ({
  type: 'Image',
  props: { skin: `parts/${name}.png`, x: 90 + index * 115, y: 210, anchorX: 0.5, anchorY: 1 },
  compId: 50 + index,
}));

/**
 * The width shrinks to nothing at frame 10 and grows back by frame 20. Both sides of the card use
 * these frames. The face, which lies above the back, is hidden at frame 10, when the width is 0
 * and the change can't be seen.
 */
const TURN = [
  { index: 0, value: 1, tween: true },
  { index: 10, value: 0, tween: true },
  { index: 20, value: 1 },
];

/**
 * Time is index divided by frameRate: the race lasts 240 / 60 = 4 seconds, the flip 20 / 60, or a
 * third of a second. Race and sway end on their first values, so a repeat has no jump. In sway the
 * swing grows with the index: the first flower stays still, and the fifth goes from -32 to 32
 * degrees. Flight carries labels at frames 0, 24 and 48, and its y rises from 150 to 90 twice,
 * once on each half of the way.
 */
export const TimelinesUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('十一种缓动', 20, 20, 638, 310, [...lanes, ...runners]),
    card('翻牌：正着放，倒着放', 676, 20, 638, 310, [
      {
        type: 'Image',
        props: {
          skin: 'parts/back.png',
          x: 190,
          y: 160,
          width: 150,
          height: 190,
          anchorX: 0.5,
          anchorY: 0.5,
        },
        compId: 30,
      },
      {
        type: 'Image',
        props: {
          skin: 'parts/face.png',
          x: 190,
          y: 160,
          width: 150,
          height: 190,
          anchorX: 0.5,
          anchorY: 0.5,
        },
        compId: 31,
      },
      button('btnFlip', '翻过来', 400, 80, 'blue'),
      { type: 'Label', props: { var: 'txtFlips', x: 400, y: 180, fontSize: 20, text: '翻完 0 次' } },
    ]),
    card('标签、快慢、停在一格', 20, 350, 638, 310, [
      {
        type: 'Image',
        props: { skin: 'parts/butterfly.png', x: 60, y: 150, anchorX: 0.5, anchorY: 0.5 },
        compId: 40,
      },
      button('btnFast', '快一倍', 40, 220),
      button('btnStop', '停在中间', 220, 220),
      { type: 'Label', props: { var: 'txtLabel', x: 410, y: 236, fontSize: 20 } },
    ]),
    card('一打开就循环', 676, 350, 638, 310, flowers),
  ],
  animations: [
    {
      name: 'race',
      frameRate: 60,
      action: 2,
      nodes: EASINGS.map((tweenMethod, index) => ({
        target: 10 + index,
        keyframes: {
          x: [
            { index: 0, value: 190, tween: true, tweenMethod },
            { index: 120, value: 580, tween: true, tweenMethod },
            { index: 240, value: 190 },
          ],
        },
      })),
    },
    {
      name: 'flip',
      frameRate: 60,
      nodes: [
        { target: 30, keyframes: { scaleX: TURN } },
        {
          target: 31,
          keyframes: {
            scaleX: TURN,
            visible: [
              { index: 0, value: true },
              { index: 10, value: false },
            ],
          },
        },
      ],
    },
    {
      name: 'flight',
      frameRate: 24,
      action: 2,
      nodes: [
        {
          target: 40,
          keyframes: {
            x: [
              { index: 0, value: 60, tween: true, label: '出发' },
              { index: 24, value: 320, tween: true, tweenMethod: 'quadInOut', label: '中间' },
              { index: 48, value: 570, label: '到了' },
            ],
            y: [
              { index: 0, value: 150, tween: true, tweenMethod: 'quadOut' },
              { index: 12, value: 90, tween: true, tweenMethod: 'quadIn' },
              { index: 24, value: 150, tween: true, tweenMethod: 'quadOut' },
              { index: 36, value: 90, tween: true, tweenMethod: 'quadIn' },
              { index: 48, value: 150 },
            ],
          },
        },
      ],
    },
    {
      name: 'sway',
      frameRate: 30,
      action: 2,
      nodes: flowers.map(({ compId }, index) => ({
        target: compId,
        keyframes: {
          rotation: [
            { index: 0, value: -8 * index, tween: true, tweenMethod: 'quadInOut' },
            { index: 30, value: 8 * index, tween: true, tweenMethod: 'quadInOut' },
            { index: 60, value: -8 * index },
          ],
        },
      })),
    },
  ],
} as const satisfies ViewDescription;
