/*
 * Lays out a screen for trying on clothes, in three columns. On the left are the choice of sex,
 * the fields for a suit and a part with a button each, and a button that takes everything off. The
 * middle is an empty ground, and the right is a list whose rows, an icon and a text, are described
 * in place.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { digitField } from '../commonUI/field';
import { INK, label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

/**
 * Centred in the left window: 110 + 260 = 370 leaves 50 pixels on both sides of a window from 60
 * to 420.
 */
const CONTROL = { x: 110, width: 260 } as const;
/**
 * The x of 240 is the middle of the left window, 60 + 180.
 */
const BUTTON = { x: 240, width: 180, height: 60 } as const;

/**
 * `selectedIndex: 0` starts with the first of the labels, 女, so their order matters to code that
 * reads the index.
 */
export const ClothTestUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ground('window', { x: 60, y: 110, width: 360, height: 560 }),
    {
      type: 'ComboBox',
      props: {
        ...CONTROL,
        var: 'sex',
        y: 160,
        height: 46,
        labels: '女,男',
        selectedIndex: 0,
        labelSize: 24,
        labelColors: INK.plain,
      },
    },
    digitField('txtSuit', '输入套装id', { ...CONTROL, y: 246 }),
    button('btnSuit', '换套装', 'green', { ...BUTTON, y: 334 }),
    digitField('txtCloth', '输入部件Id', { ...CONTROL, y: 396 }),
    button('btnCloth', '穿部件', 'green', { ...BUTTON, y: 484 }),
    button('btnDown', '全脱', 'pink', { ...BUTTON, y: 590 }),
    ground('sky', { x: 450, y: 40, width: 434, height: 670 }),
    ground('window', { x: 914, y: 110, width: 360, height: 560 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 952,
        y: 150,
        width: 290,
        height: 480,
        repeatX: 1,
        spaceY: 10,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 290, height: 30 },
          child: [
            { type: 'Image', props: { var: 'imgIcon', width: 30, height: 30 } },
            label('txt', { x: 38, height: 30, fontSize: 20, valign: 'middle' }),
          ],
        },
      ],
    },
    ...screenHead('测服装', 'btnClose'),
  ],
} as const satisfies ViewDescription;
