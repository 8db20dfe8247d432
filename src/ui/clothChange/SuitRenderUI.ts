/*
 * Describes a 289 by 292 cell for a suit, built mostly from the shared rack parts: card and halo
 * first, then the picture, with the name and the stars over a cream strip at the foot.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, halo, nameLine, qualityRow } from '../clothTab/rackParts';
import { ground } from '../commonUI/windowParts';

export const SuitRenderUI = {
  type: 'Box',
  props: { width: 289, height: 292 },
  child: [
    card,
    halo(24, 216),
    { type: 'Image', props: { var: 'img', centerX: 0, y: 2, width: 158, height: 237 } },
    ground('cream', { x: 10, y: 240, width: 269, height: 44 }),
    nameLine({ y: 247, left: 24, align: 'left', fontSize: 24 }),
    qualityRow('list', 'clothChange/star.png', { right: 22, y: 250 }),
  ],
} as const satisfies ViewDescription;
