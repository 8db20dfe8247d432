/*
 * Lays out a popup with a scrolling list and one button below it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The window parts are spread in first, so they lie behind the rest. Box mcGuide1 marks the upper
 * 290 pixels of the list's area.
 */
export const mapExpandUI = {
  type: 'View',
  props: { width: 770, height: 620 },
  child: [
    ...popupWindow('扩建花园'),
    ground('inset', { x: 36, y: 64, width: 698, height: 440 }),
    { type: 'Box', props: { var: 'mcGuide1', x: 52, y: 84, width: 666, height: 290 } },
    { type: 'List', props: { var: 'list', x: 52, y: 84, width: 666, height: 417, repeatX: 1, spaceY: 30 } },
    button('btnExpand', '扩建', 'yellow', { x: 385, y: 554 }),
  ],
} as const satisfies ViewDescription;
