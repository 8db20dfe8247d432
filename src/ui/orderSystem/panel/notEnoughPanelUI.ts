/*
 * Shows the items that are lacking, inside the shared shortage window.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { shortageWindow } from '../../commonUI/shortageWindow';

/**
 * The window gets the view's own width. The list's 612 at a scale of 0.8 comes to about 490.
 */
export const notEnoughPanelUI = {
  type: 'View',
  props: { width: 640, height: 420 },
  child: [...shortageWindow(640), itemList('itemList', { x: 76, y: 122, width: 612, height: 150 }, 0.8)],
} as const satisfies ViewDescription;
