/*
 * Describes the wardrobe's rack with three lists, a tab column and a save button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { emptyRack, rack, rackList, tabColumn } from '../clothTab/rackParts';
import { button } from '../commonUI/controls';
import { ClothRenderUI } from './ClothRenderUI';
import { DapeiRenderUI } from './DapeiRenderUI';
import { SuitRenderUI } from './SuitRenderUI';

/**
 * The lists are declared together, so code must show the one for the current tab. Three cloth
 * cards span 570, two dapei cards 578.
 */
export const ClothPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ...rack,
    emptyRack('这一格还空着，去收集新衣服吧~'),
    rackList('clothList', ClothRenderUI, 3),
    rackList('suitList', SuitRenderUI, 2),
    rackList('dapeiList', DapeiRenderUI, 2),
    tabColumn(20),
    button('imgOk', '保存', 'green', { x: 418, y: 702, width: 164, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
