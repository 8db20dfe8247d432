/*
 * Lays out a challenge of several days: day tabs with arrows on top, the tasks of a day below
 * them, and at the right a points bar with two prizes. The fields of prize and the boxes imgTips_0
 * and imgTips_1 share the numbers 0 and 1. The two tip boxes start hidden and come last, so that
 * they are drawn over the rest when shown.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FRAME, mark } from '../parts';
import { SevenRenderUI } from '../render/SevenRenderUI';

/**
 * Size of one frame of dayTab.png, which clipY: 2 cuts into two frames, one above the other. Six
 * tabs and five gaps of 2 take 610, from 78 to 688, just between the arrows.
 */
const DAY = { width: 100, height: 58 } as const;
/**
 * Shared by the bar and its mask, so the full mask shows the whole bar. A narrower mask shows
 * less: a width of 138 shows half.
 */
const BAR = { width: 276, height: 20 } as const;
/**
 * The box ends at 122 + 330 = 452, and the prizes start at 436 + 22 = 458, so the tip does not
 * cover them.
 */
const TIP = { width: 240, height: 330 } as const;

/**
 * The name serves both as the field and as the file name of the picture, so renaming the field
 * also changes the path: btnPrev loads activity/btnPrev.png.
 */
const arrow = <const Name extends string>(name: Name, x: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, skin: `activity/${name}.png`, x, y: 88, width: 44, height: 44, isScale: true },
  }) as const;

/** A prize, above the point of the bar at which it is earned. */
const prize = <const N extends 0 | 1>(n: N, x: number) =>
  [
    mark(`imgIcon_${n}`, 'chest', { x, y: 22, width: 72, height: 68 }),
    label(`txtNeed_${n}`, { ...CENTRED, x, y: 118, width: 72, height: 26, fontSize: 20 }),
  ] as const;

export const SevenChallangeUI = {
  type: 'View',
  props: FRAME,
  child: [
    {
      type: 'List',
      props: { var: 'listDay', x: 78, y: 60, repeatX: 6, repeatY: 1, spaceX: 2 },
      child: [
        {
          type: 'Box',
          props: { ...DAY, renderType: 'render' },
          child: [
            { type: 'Clip', props: { ...DAY, var: 'clipBg', skin: 'activity/dayTab.png', clipY: 2 } },
            { type: 'Image', props: { var: 'imgTitle', x: 5, y: 16, width: 90, height: 36 } },
            { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 76, y: -4 } },
          ],
        },
      ],
    },
    arrow('btnPrev', 54),
    arrow('btnNext', 712),
    ground('inset', { x: 36, y: 116, width: 694, height: 436 }),
    {
      type: 'List',
      props: {
        var: 'listTask',
        x: 48,
        y: 126,
        width: 670,
        height: 416,
        repeatX: 1,
        spaceY: 2,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SevenRenderUI } }],
    },
    label('txtActTime', { x: 48, y: 560, color: INK.good }),
    label('txtRwdTime', { x: 390, y: 560, color: INK.soft }),
    {
      type: 'Image',
      props: { skin: 'unpack/activity/sevenShow.png', x: 740, y: 56, width: 308, height: 374 },
    },
    {
      type: 'Box',
      props: { x: 740, y: 436 },
      child: [
        ground('mint', { width: 308, height: 152 }),
        { type: 'Image', props: { var: 'imgIcon', x: 32, y: 12, width: 48, height: 48 } },
        label('txtPoints', {
          ...CENTRED,
          x: 10,
          y: 60,
          width: 92,
          height: 30,
          fontSize: 26,
          color: INK.good,
        }),
        { type: 'Image', props: { skin: 'activity/barBack.png', x: 13, y: 91, width: 282, height: 26 } },
        {
          type: 'Image',
          props: { ...BAR, skin: 'activity/bar.png', x: 16, y: 94 },
          child: [{ type: 'Rect', props: { ...BAR, var: 'imgMask', renderType: 'mask' } }],
        },
        ...prize(0, 118),
        ...prize(1, 230),
      ],
    },
    {
      type: 'Box',
      props: { ...TIP, var: 'imgTips_0', x: 774, y: 122, visible: false },
      child: [
        ground('rose', TIP),
        { type: 'Image', props: { var: 'imgSuit', x: 30, y: 10, width: 180, height: 270 } },
        label('txtSuit', { ...CENTRED, y: 280, width: TIP.width, height: 36, fontSize: 24 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'imgTips_1', x: 838, y: 242, visible: false },
      child: [
        ground('sky', { width: 200, height: 210 }),
        { type: 'Image', props: { var: 'imgSprite', x: 30, y: 16, width: 140, height: 140 } },
        label('txtSprite', { ...CENTRED, y: 160, width: 200, height: 36, fontSize: 24 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
