/*
 * Lays out a popup with three tabs above one inset ground, on which three pages of the same form
 * lie.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { tab } from '../commonUI/controls';
import { ground, popupWindow } from '../commonUI/windowParts';
import { ShopPageUI } from './panel/ShopPageUI';

const TAB_Y = 58;
/**
 * The pages share one position and cover each other, and nothing here hides one. The literal
 * `Name` type keeps the three names distinct.
 */
const page = <const Name extends string>(name: Name) =>
  ({ type: 'Box', props: { var: name, x: 54, y: 128, runtime: ShopPageUI } }) as const;

/** The plant shop: seeds, workshops and decorations. */
export const ShopModuleUI = {
  type: 'View',
  props: { width: 1220, height: 604 },
  child: [
    ...popupWindow('种植商店'),
    tab('tab_0', '花种', { x: 62, y: TAB_Y }),
    tab('tab_1', '建筑', { x: 230, y: TAB_Y }),
    tab('tab_2', '装饰', { x: 398, y: TAB_Y }),
    ground('inset', { x: 36, y: 110, width: 1148, height: 456 }),
    page('seedPanel'),
    page('housePanel'),
    page('gardenPanel'),
  ],
} as const satisfies ViewDescription;
