/*
 * Builds the clothes tab: a page of eight tiles in two rows, with arrows at both sides and a page
 * number below, then three fixed boxes for decorations.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { clothRenderUI } from './clothRenderUI';
import { PANEL } from './panel';

/**
 * These boxes have no var, so their picture and title are fixed here. At 208 wide and 220 apart,
 * the third ends at 476 + 208 = 684, level with the inset above.
 */
const decoration = (picture: string, title: string, x: number) =>
  ({
    type: 'Box',
    props: { x, y: 390 },
    child: [
      ground('cream', { width: 208, height: 86 }),
      { type: 'Image', props: { skin: `selfInfo/${picture}.png`, x: 26, y: 11, width: 64, height: 64 } },
      words(title, { x: 110, y: 30, fontSize: 24, color: INK.soft }),
    ],
  }) as const;

/**
 * Four tiles of 124 with gaps of 8 make 520, so starting at 100 centres the list in the 720 wide
 * panel. Both arrows are 68 from the panel's edges.
 */
export const clothTabUI = {
  type: 'View',
  props: PANEL,
  child: [
    ground('inset', { x: 36, y: 34, width: 648, height: 346 }),
    {
      type: 'List',
      props: { var: 'clothList', x: 100, y: 50, repeatX: 4, repeatY: 2, spaceX: 8, spaceY: 8 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: clothRenderUI } }],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnLeftClothPage', skin: 'selfInfo/left.png', x: 68, y: 190, isScale: true },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnRightClothPage', skin: 'selfInfo/right.png', x: 652, y: 190, isScale: true },
    },
    label('txtClothPageNum', { ...CENTRED, y: 342, width: PANEL.width, fontSize: 24 }),
    decoration('backdrop', '背景', 36),
    decoration('stage', '舞台', 256),
    decoration('mount', '坐骑', 476),
  ],
} as const satisfies ViewDescription;
