/*
 * Shows the suits in one sideways row between two arrows. The list's width is exact: four cells of
 * 282 and three gaps of 20 make 1188, so a change to the cell's width has to be carried over here.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { listOf } from '../../commonUI/nodes';
import { TailorItemUI } from '../item/TailorItemUI';

/**
 * Shared by both arrows to keep them level, at half the panel's height.
 */
const ARROW = { y: 290, width: 60, height: 60, isScale: true } as const;

/** The suits, four at a time. */
export const ShowPanelUI = {
  type: 'View',
  props: { x: 5, y: 116, width: 1324, height: 581 },
  child: [
    listOf('list', TailorItemUI, {
      x: 68,
      width: 1188,
      height: 581,
      repeatY: 1,
      spaceX: 20,
      hScrollBarSkin: '',
    }),
    { type: 'VelaButton', props: { ...ARROW, var: 'btnLeft', skin: 'familyTailor/left.png', x: 32 } },
    { type: 'VelaButton', props: { ...ARROW, var: 'btnRight', skin: 'familyTailor/right.png', x: 1292 } },
  ],
} as const satisfies ViewDescription;
