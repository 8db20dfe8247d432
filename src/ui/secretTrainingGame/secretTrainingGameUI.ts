/*
 * Lays out a timed game: a tree in the middle, a button on either side to act left or right, the
 * time and the counts along the top, and a gauge with three hearts at the left. The gauge is a
 * full bar seen through a mask, so its level is changed by changing mcMask and not the bar itself.
 * Both the bar and the places of the hearts follow from GAUGE_HEIGHT, which is exported so that
 * other code can work with the same height.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { BY_ITS_MIDDLE, counter, figures } from '../miniGame/parts';

/**
 * Hearts stand at 245, 122.5 and 0, the foot, middle and top of the bar, so they follow when this
 * changes.
 */
export const GAUGE_HEIGHT = 245;
/**
 * Box, bar picture and mask all start at this size, so the gauge begins full.
 */
const BAR = { width: 28, height: GAUGE_HEIGHT } as const;

/**
 * x 14 is half the bar's width of 28 and has to change with it. The name is kept as a literal
 * type, so the view's type knows imgLife1 to imgLife3.
 */
const heart = <const Name extends string>(name: Name, y: number) =>
  ({
    type: 'Image',
    props: {
      ...BY_ITS_MIDDLE,
      var: name,
      skin: 'secretTrainingGame/heart.png',
      x: 14,
      y,
      width: 64,
      height: 64,
    },
  }) as const;

/**
 * The two buttons share height, sound and scaling. Their x values, 190 and 1144, add up to the
 * screen's width of 1334.
 */
const cutButton = <const Name extends string>(name: Name, skin: string, x: number) =>
  ({ type: 'VelaButton', props: { var: name, skin, x, y: 620, sound: 'normal', isScale: true } }) as const;

/**
 * mcTreeCon is a point without size at the middle of the lower edge, 667, 750, so what is put into
 * it is placed from the foot of the tree, with negative y going up. The skeleton _skNpc comes
 * after it and is drawn in front of the tree. imgLevel starts hidden.
 */
export const secretTrainingGameUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Image',
      props: { skin: 'unpack/secretTrainingGame/clearing.png', x: -145, y: 620, flanked: true },
    },
    { type: 'Box', props: { var: 'mcTreeCon', x: 667, y: 750, width: 0, height: 0 } },
    {
      type: 'Image',
      props: { var: 'imgLevel', skin: 'secretTrainingGame/level.png', x: 542, y: 556, visible: false },
    },
    { type: 'SkeletonPlayer', props: { var: '_skNpc', x: 476, y: 709 } },
    counter('txtTime', '剩余时间', 667),
    ground('cream', { x: 862, y: 6, width: 284, height: 60 }),
    words('有效练习次数不低于', { x: 882, y: 6, height: 58, valign: 'middle' }),
    label('txtPassCondition', {
      ...CENTRED,
      x: 1080,
      y: 6,
      width: 52,
      height: 58,
      fontSize: 28,
      color: INK.bad,
    }),
    ground('cream', { x: 1154, y: 6, width: 166, height: 60 }),
    { type: 'Image', props: { skin: 'secretTrainingGame/axe.png', x: 1164, y: 10, width: 52, height: 52 } },
    figures('txtTrainingNum', { x: 1262, y: 35 }),
    {
      type: 'Box',
      props: { ...BAR, x: 96, y: 170 },
      child: [
        { type: 'Image', props: { var: 'mcProgress', skin: 'secretTrainingGame/gauge.png', x: -6, y: -6 } },
        {
          type: 'Image',
          props: { ...BAR, skin: 'secretTrainingGame/life.png' },
          child: [
            { type: 'Rect', props: { ...BAR, var: 'mcMask', renderType: 'mask', fillColor: '#ffffff' } },
          ],
        },
        heart('imgLife1', GAUGE_HEIGHT),
        heart('imgLife2', GAUGE_HEIGHT / 2),
        heart('imgLife3', 0),
      ],
    },
    cutButton('btnLeft', 'secretTrainingGame/left.png', 190),
    cutButton('btnRight', 'secretTrainingGame/right.png', 1144),
    { type: 'SkeletonPlayer', props: { var: '_skTouch', x: 944, y: 810 } },
    ...screenHead('秘密训练', 'btnClose'),
  ],
} as const satisfies ViewDescription;
