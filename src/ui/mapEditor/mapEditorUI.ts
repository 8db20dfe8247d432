/*
 * Lays out the editing controls over a map: tools at the edges, a bar with a list of objects at
 * the bottom, and a panel of actions that starts hidden. The root lets touches between the
 * controls through to the map, while the bar keeps its own. Two pairs share one place, btnShowGrid
 * with btnHideGrid and mcHomeTab with mcFamilyTab, so the code that drives the view has to show
 * one of each pair at a time.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import type { Place } from '../commonUI/Place';
import { ground } from '../commonUI/windowParts';
import { buildingRenderUI } from './render/buildingRenderUI';

/** The height of the list at the bottom of the stage. */
export const BAR_HEIGHT = 170;

/**
 * Negative, so the tabs stick out above the bar. They come before the window ground in the child
 * list, so the ground covers whatever reaches below the bar's top edge.
 */
const TAB_Y = -52;
/**
 * As wide as boxRight. The step there from y 46 to 156 leaves a gap of 22 between two buttons of
 * height 88.
 */
const TOOL = { width: 92, height: 88 } as const;
/**
 * These need no x, because the HBox sets its children side by side. With all four shown,
 * mcEditPanel is 2 * 76 + 2 * 74 + 3 * 12 = 336 wide.
 */
const ACTION_BUTTON = { width: 76, height: 84 } as const;
const ANSWER = { width: 74, height: 74 } as const;

/**
 * The place is spread after the defaults, so a caller can replace the skin or the sound, as
 * btnHide and btnHideGrid do. The var comes last, so a place cannot change the field's name.
 */
const tool = <const Name extends string>(name: Name, place: Place) =>
  ({
    type: 'VelaButton',
    props: { skin: `mapEditor/${name}.png`, isScale: true, sound: 'normal', ...place, var: name },
  }) as const;

/** The controls above a map while the player rearranges it. */
export const mapEditorUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    tool('btnHide', { skin: 'commonUI/back.png', x: 60, y: 48 }),
    tool('btnShowGrid', { ...TOOL, right: 16, y: 66 }),
    tool('btnHideGrid', { ...TOOL, right: 16, y: 66, sound: 'error' }),
    {
      type: 'Box',
      props: { var: 'boxRight', right: 16, y: 130, width: 92, height: 202, mouseThrough: true },
      child: [
        tool('btnClearAllDesc', { ...TOOL, x: 46, y: 46 }),
        tool('btnShop', { ...TOOL, x: 46, y: 156 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxBottom', centerX: 0, bottom: 0, width: 1334, height: BAR_HEIGHT, mouseEnabled: true },
      child: [
        {
          type: 'Box',
          props: { var: 'mcHomeTab', x: 196, y: TAB_Y },
          child: [
            tab('mcTab_0', '建筑', { name: 'mcTab_0' }),
            tab('mcTab_1', '花种', { name: 'mcTab_1', x: 168 }),
            tab('mcTab_2', '装饰', { name: 'mcTab_2', x: 336 }),
          ],
        },
        tab('mcFamilyTab', '装饰', { x: 196, y: TAB_Y, index: 1 }),
        ground('window', { width: 1334, height: BAR_HEIGHT + 50 }),
        ground('inset', { x: 184, y: 24, width: 966, height: 144 }),
        {
          type: 'List',
          props: {
            var: 'itemList',
            x: 195,
            y: 32,
            width: 944,
            height: 128,
            repeatY: 1,
            spaceX: 8,
            hScrollBarSkin: '',
          },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: buildingRenderUI } }],
        },
        {
          type: 'Image',
          props: { var: 'imgNone', skin: 'mapEditor/none.png', centerX: 0, y: 76, width: 400, height: 40 },
        },
        button('btnUndo', '撤销', 'pink', { x: 106, y: 98, width: 136, sound: 'error' }),
        button('btnSave', '保存', 'green', { x: 1228, y: 98, width: 136, sound: 'sure' }),
      ],
    },
    {
      type: 'HBox',
      props: { var: 'mcEditPanel', space: 12, align: 'middle', anchorX: 0.5, anchorY: 0.5, visible: false },
      child: [
        tool('btnReverse', ACTION_BUTTON),
        tool('btnMoveToPackage', ACTION_BUTTON),
        tool('btnCancel', ANSWER),
        tool('btnSure', ANSWER),
      ],
    },
  ],
} as const satisfies ViewDescription;
