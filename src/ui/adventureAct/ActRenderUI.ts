/*
 * Describes one card with a picture, a name and a reward slot, plus two lock layers with their own
 * texts. The lock layers overlap, so code should show one of them at a time.
 * `AdventureActModuleUI` uses the card as the runtime of its grid cells.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { decor, lock } from '../adventure/parts';
import { picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Also sets the spacing of the grid. The locks' x of 146 is half this width less half a lock, 178
 * - 32, and does not follow it.
 */
export const TRIAL_CARD = { width: 356, height: 276 } as const;
/**
 * Leaves a margin of 12 on both sides, as 356 - 332 = 24, and ends at y 212, where the name
 * begins.
 */
export const TRIAL_PICTURE = { width: 332, height: 200 } as const;

/** A trial, or the gold vault. */
export const ActRenderUI = {
  type: 'Box',
  props: TRIAL_CARD,
  child: [
    ground('cream', TRIAL_CARD),
    picture('img', { ...TRIAL_PICTURE, x: 12, y: 12 }),
    label('txtName', { x: 26, y: 212, height: 54, valign: 'middle', fontSize: 28, bold: true }),
    decor('adventure/slot.png', { x: 274, y: 200, width: 62, height: 62 }),
    picture('imgRwd', { x: 280, y: 205, width: 50, height: 50 }),
    {
      type: 'Box',
      props: { var: 'boxLockDay' },
      child: [
        lock({ x: 146, y: 58 }),
        ground('rose', { x: 68, y: 128, width: 220, height: 50 }),
        label('txtDay', { ...CENTRED, y: 128, width: TRIAL_CARD.width, height: 48 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxLockTime' },
      child: [
        lock({ x: 146, y: 22 }),
        ground('rose', { x: 88, y: 90, width: 180, height: 106 }),
        label('txtTime', { ...CENTRED, y: 90, width: TRIAL_CARD.width, height: 104, leading: 4 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
