/*
 * Lays out the production screen: two tabs, a sideways list of cards with arrows at its ends, and
 * below it a strip that holds the panel for the selected card. The panels are separate views sized
 * by the same STRIP constant, so they fit boxPanel exactly. The list is as high as a card, 413.
 * Its width of 965 shows four cards, 4 * 227 + 3 * 5 = 923, and the edge of a fifth, a hint that
 * it scrolls.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { CENTRED, INK, label } from '../commonUI/text';
import { closeButtonAt, ground } from '../commonUI/windowParts';
import { BuildingItemUI } from './item/BuildingItemUI';
import { STRIP } from './panel/strip';

/**
 * The inset background and boxPanel share this rectangle, so the panel stays on its background
 * when the strip moves. The background comes first in the child list, or it would cover the panel.
 * The guide box between them ignores the mouse and so takes no taps from the slots.
 */
const stripPlace = { x: 216, y: 572, ...STRIP };

/** The flowers and workshops in the home: a card for each kind, and the work of the selected one below them. */
export const ProduceModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    tab('tab1', '花种', { x: 400, y: 60 }),
    tab('tab2', '精灵小屋', { x: 572, y: 60 }),
    ground('window', { x: 67, y: 110, width: 1200, height: 628, mouseEnabled: true }),
    { type: 'Image', props: { skin: 'produce/title.png', x: 92, y: 68, width: 280, height: 72 } },
    {
      type: 'List',
      props: {
        var: 'list',
        x: 185,
        y: 150,
        width: 965,
        height: 413,
        repeatY: 1,
        spaceX: 5,
        hScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: BuildingItemUI } }],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnLeft', skin: 'produce/left.png', x: 136, y: 346, isScale: true, sound: 'normal' },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnRight', skin: 'produce/right.png', x: 1198, y: 346, isScale: true, sound: 'normal' },
    },
    {
      type: 'Box',
      props: { var: 'boxDesc', x: 367, y: 300, width: 600, height: 110 },
      child: [
        label('txDesc', { ...CENTRED, width: 600, height: 40, fontSize: 26, color: INK.soft }),
        label('txGo', {
          ...CENTRED,
          text: '前往',
          x: 250,
          y: 54,
          width: 100,
          height: 44,
          fontSize: 26,
          color: '#33789f',
          underline: true,
          mouseEnabled: true,
        }),
      ],
    },
    ground('inset', stripPlace),
    { type: 'Box', props: { var: 'mcGuide1', x: 222, y: 578, width: 612, height: 132, mouseEnabled: false } },
    { type: 'Box', props: { ...stripPlace, var: 'boxPanel', mouseThrough: true } },
    {
      type: 'Image',
      props: {
        var: 'mcWareHouse',
        skin: 'produce/btn_cangku_0.png',
        x: 106,
        y: 580,
        width: 97,
        height: 122,
        mouseEnabled: true,
      },
    },
    button('btnAllHarvest', '一键收获', 'green', { x: 1146, y: 641, width: 170, sound: 'sure' }),
    closeButtonAt({ x: 1254, y: 122 }),
  ],
} as const satisfies ViewDescription;
