/*
 * Lays out one clothing card as plain data: the picture with its stars and name beneath, then the
 * prices and a button. Both badges come after the picture, so they are drawn over its upper
 * corners.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, halo, nameLine, qualityRow } from '../clothTab/rackParts';
import { button } from '../commonUI/controls';
import { ground } from '../commonUI/windowParts';
import { priceBoxes } from './priceBoxes';

/**
 * The cream ground spans y 444 to 506, so the 450 given to `priceBoxes` starts the prices 6 pixels
 * inside it.
 */
export const SuitRenderUI = {
  type: 'Box',
  props: { width: 316, height: 594 },
  child: [
    card,
    halo(50, 280),
    { type: 'Image', props: { var: 'img', centerX: 0, y: 6, width: 250, height: 375 } },
    qualityRow('listStar', 'sellStore/heart.png', { centerX: 0, y: 380 }),
    nameLine({ y: 406, fontSize: 26 }),
    ground('cream', { x: 48, y: 444, width: 220, height: 62 }),
    ...priceBoxes(450),
    { type: 'Image', props: { var: 'imgTime', skin: 'sellStore/limited.png', x: 12, y: 12 } },
    { type: 'Image', props: { var: 'imgHave', skin: 'sellStore/yiyongyou.png', right: 12, y: 16 } },
    button('btnCheck', '查看', 'blue', { x: 158, y: 548, height: 62 }),
  ],
} as const satisfies ViewDescription;
