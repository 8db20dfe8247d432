/*
 * Lays out a full-stage tool for marking a map: a list of maps at the left, an empty layer for
 * drawing, and a strip of controls along the top. The layer comes before the strip, so its content
 * is drawn beneath the controls. The strip mcTypeCon starts hidden and has to be shown by the code
 * that runs the tool.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { field } from '../commonUI/field';
import { words } from '../commonUI/text';
import { toolBackdrop } from '../commonUI/toolBackdrop';
import { ground } from '../commonUI/windowParts';

/**
 * The code sets both the node's name and its place: 2 gives type_2 at x = 46 + 2 * 116 = 278.
 * Captions are as wide as the step, so neighbours meet without overlapping: 14 to 130 for code 0,
 * 130 to 246 for code 1. A further swatch with code 4 would run into btnSave.
 */
const swatch = <const Name extends string>(name: Name, code: number, colour: string, text: string) =>
  ({
    type: 'Image',
    props: { var: name, name: `type_${code}`, skin: `commonUI/${colour}.png`, x: 46 + code * 116, y: 8 },
    child: [words(text, { x: -32, y: 48, width: 116, align: 'center', fontSize: 17 })],
  }) as const;

/**
 * The input txtInputType accepts digits and a minus sign, at most four characters, so whole
 * numbers from -999 to 9999 fit.
 */
export const MapDrawLineUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    toolBackdrop,
    words('地图', { x: 40, y: 130, width: 160, align: 'center', fontSize: 30 }),
    {
      type: 'List',
      props: { var: 'mapList', x: 40, y: 180, width: 160, height: 300, repeatX: 1, spaceY: 12 },
    },
    { type: 'Box', props: { var: 'mcOperateCon' } },
    {
      type: 'Box',
      props: { var: 'mcTypeCon', width: 1020, height: 106, visible: false },
      child: [
        ground('paper', { x: 0, y: 0, width: 1020, height: 106 }),
        swatch('mcCannotPut', 0, 'gray', '不能摆放位置'),
        swatch('mcLand', 1, 'green', '陆地摆放位置'),
        swatch('mcWater', 2, 'cyan', '水中摆放位置'),
        swatch('mcSky', 3, 'blue', '空中摆放位置'),
        {
          type: 'VelaButton',
          props: { var: 'btnSave', name: 'save', skin: 'mapDrawLine/btnSave.png', x: 526, y: 42 },
        },
        button('mcShowMapExpand', '显示扩建', 'blue', { x: 650, y: 42, width: 146, height: 58 }),
        button('btnResetMap', '重置地图', 'pink', { x: 804, y: 42, width: 146, height: 58 }),
        words('地图直接初始化', { x: 884, y: 32, fontSize: 17 }),
        words('编辑建筑的时候，空格+鼠标左键拖动整个，ctrl+鼠标左键拖动建筑', {
          x: 0,
          y: 81,
          width: 1020,
          align: 'center',
          fontSize: 17,
        }),
      ],
    },
    ground('paper', { x: 1026, y: 0, width: 304, height: 76 }),
    words('输入ID：', { x: 1044, y: 26 }),
    field('txtInputType', '', {
      x: 1140,
      y: 16,
      width: 100,
      height: 44,
      fontSize: 24,
      text: '0',
      maxChars: 4,
      restrict: '-0-9',
    }),
    {
      type: 'VelaButton',
      props: { var: 'btnClose', sound: 'normal', skin: 'mapDrawLine/btnClose.png', x: 1286, y: 38 },
    },
  ],
} as const satisfies ViewDescription;
