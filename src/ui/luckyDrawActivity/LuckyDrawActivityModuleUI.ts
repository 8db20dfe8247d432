/*
 * Describes a draw screen with two pages in the same place: boxPet, shown at first, and boxCloth,
 * hidden at first. The arrows, the remaining time, the rewards and the draw buttons lie outside
 * both pages, so they stay when the page changes. The code that switches pages has to hide one and
 * show the other.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { MIDDLE } from '../commonUI/nodes';
import { CENTRED, label, outlined } from '../commonUI/text';
import { screenHead } from '../commonUI/windowParts';

/**
 * Keeps the buttons of both pages on one line; each adds only its x.
 */
const SMALL_BUTTON = { y: 572, width: 140, height: 56 } as const;

/**
 * For pictures that nothing needs to reach later, so they get no var.
 */
const picture = (name: string, x: number, y: number) =>
  ({ type: 'Image', props: { ...MIDDLE, skin: `luckyDrawActivity/${name}.png`, x, y } }) as const;

/**
 * The type parameter keeps the exact name in the type of the view instead of a plain string.
 */
const pictureButton = <const Name extends string>(name: Name, skin: string, x: number, y: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, skin: `luckyDrawActivity/${skin}.png`, x, y, isScale: true },
  }) as const;

/**
 * Anchored at its middle across, so x is the centre: 370 covers 241 to 499. The try-on button
 * below takes the same x, and the two must move together. The skin is left open here.
 */
const model = <const Name extends string>(name: Name, x: number) =>
  ({ type: 'Image', props: { var: name, anchorX: 0.5, x, y: 104, width: 258, height: 387 } }) as const;

/**
 * The captions and the buttons for one and ten draws pair up by x, 940 and 1190.
 */
export const LuckyDrawActivityModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxPet', width: 1450, height: 750 },
      child: [
        {
          type: 'Image',
          props: { skin: 'unpack/luckyDrawActivity/roles.png', x: -144, width: 1450, height: 750 },
        },
        button('npcDetail1', '详情', 'blue', { ...SMALL_BUTTON, x: 400 }),
        button('npcDetail2', '详情', 'blue', { ...SMALL_BUTTON, x: 1020 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxCloth', width: 1523, height: 750, visible: false },
      child: [
        {
          type: 'Image',
          props: { skin: 'unpack/luckyDrawActivity/suits.png', x: -84, width: 1523, height: 750 },
        },
        model('imgSuit1', 370),
        model('imgSuit2', 710),
        model('imgSuit3', 1050),
        button('btnTry1', '试穿', 'pink', { ...SMALL_BUTTON, x: 370 }),
        button('btnTry2', '试穿', 'pink', { ...SMALL_BUTTON, x: 710 }),
        button('btnTry3', '试穿', 'pink', { ...SMALL_BUTTON, x: 1050 }),
      ],
    },
    pictureButton('btnLeft', 'left', 70, 390),
    pictureButton('btnRight', 'right', 1290, 390),
    {
      type: 'Box',
      props: { x: 460, y: 14, width: 330, height: 48 },
      child: [
        { type: 'Image', props: { skin: 'luckyDrawActivity/restTime.png', width: 330, height: 48 } },
        label('txtRestDay', { ...CENTRED, ...outlined('pink'), x: 190, width: 130, height: 46 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxDailyInfo', x: 10, y: 120, width: 140, height: 160 },
      child: [pictureButton('imgRewardBox', 'reward6', 70, 80)],
    },
    pictureButton('btnShowRewardDetail', 'preview', 80, 672),
    picture('notice', 340, 716),
    picture('onceCaption', 940, 628),
    picture('tenCaption', 1190, 628),
    pictureButton('btnCallOne', 'once', 940, 694),
    pictureButton('btnCallTen', 'ten', 1190, 694),
    ...screenHead('星夜祈愿', 'btnClose'),
  ],
} as const satisfies ViewDescription;
