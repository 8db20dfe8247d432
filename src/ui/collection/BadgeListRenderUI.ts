/*
 * Describes one row for a series of badges, read from left to right: the badge, its title and
 * detail, the points with the progress, then the reward and its claim button. The bar and
 * `txtProgress` share x 490, y 58 and width 290, so that the number sits on the bar; move them
 * together.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemCell } from '../commonUI/items';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { progressBar } from './albumParts';

/**
 * The width equals that of the list in `BadgePanelUI`, which has one column, so change both
 * together.
 */
const SIZE = { width: 1112, height: 106 } as const;

/** A series of badges, at the step that the player has reached. */
export const BadgeListRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    picture('imgBadgeBg', { x: 16, y: 2, width: 100, height: 100 }),
    picture('imgIcon', { x: 39, y: 23, width: 54, height: 54 }),
    label('txtTitle', { x: 132, y: 18, fontSize: 28 }),
    label('txtDetail', { x: 132, y: 60, fontSize: 21, color: INK.soft }),
    label('txtPoint', { x: 490, y: 20, width: 290, fontSize: 20, align: 'center', color: INK.good }),
    ...progressBar('imgBar', 'imgMask', { x: 490, y: 58, width: 290 }),
    label('txtProgress', { ...CENTRED, x: 490, y: 58, width: 290, height: 22, fontSize: 20 }),
    itemCell('item', { x: 812, y: 2, name: 'item' }, 0.7),
    button('btnRwd', '领取', 'yellow', { x: 1012, y: 53, width: 150, height: 62 }),
    picture('imgComplete', { skin: 'collection/badge/complete.png', x: 942, y: 9, width: 140, height: 88 }),
  ],
} as const satisfies ViewDescription;
