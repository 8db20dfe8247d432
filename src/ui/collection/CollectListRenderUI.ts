/*
 * Describes a wide cell with the item at the left, its texts beside it, and a claim button and a
 * claimed mark towards the lower right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { costLine, itemCell } from '../commonUI/items';
import { picture } from '../commonUI/nodes';
import { INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Two cells and one gap fill the list in `CollectPanelUI`: 2 × 550 + 10 = 1110.
 */
const SIZE = { width: 550, height: 180 } as const;
/**
 * Shared by description and source text; x 168 lines them up with the name above.
 */
const SMALL = { x: 168, fontSize: 20, color: INK.soft } as const;

/** A collectible. There are none yet, so nothing fills it. */
export const CollectListRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    itemCell('item', { x: 10, y: 16 }),
    label('txtName', { x: 168, y: 18, fontSize: 26 }),
    costLine('value', { x: 356, y: 12 }),
    label('txtDes', { ...SMALL, y: 62, width: 360, wordWrap: true }),
    label('txtWay', { ...SMALL, y: 132 }),
    button('btnGet', '领取', 'yellow', { x: 470, y: 140, width: 120, height: 52 }),
    picture('imgGot', { skin: 'collection/collect/claimed.png', x: 410, y: 100, width: 120, height: 76 }),
  ],
} as const satisfies ViewDescription;
