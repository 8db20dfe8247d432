/*
 * Builds the panel of suits in the shop: a single row of SuitRenderUI cards that runs sideways in
 * a window, with the tab column beside it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { tabColumn } from '../clothTab/rackParts';
import { ground } from '../commonUI/windowParts';
import { SuitRenderUI } from './SuitRenderUI';

/**
 * The list lies 8 inside the inset on all sides. The tab column is listed last, so it lies over
 * the window where they meet.
 */
export const SuitPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ground('window', { x: 130, y: 86, width: 1024, height: 650 }),
    ground('inset', { x: 150, y: 106, width: 984, height: 610 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 158,
        y: 114,
        width: 968,
        height: 594,
        repeatY: 1,
        spaceX: 10,
        hScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SuitRenderUI } }],
    },
    tabColumn(86),
  ],
} as const satisfies ViewDescription;
