/*
 * Shows up to 15 rewards at once, in three rows of five, with the hint for closing in the 50
 * pixels that the view leaves below its window.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../commonUI/items';
import { CENTRED, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

export const tenPanelUI = {
  type: 'View',
  props: { width: 900, height: 620 },
  child: [
    ground('window', { width: 900, height: 570 }),
    itemList('listReward', { x: 62, y: 34, repeatX: 5, repeatY: 3, spaceX: 24, spaceY: 6 }, 0.9),
    label('txtClose', { ...CENTRED, ...outlined('green'), y: 582, width: 900, text: '点击空白处关闭' }),
  ],
} as const satisfies ViewDescription;
