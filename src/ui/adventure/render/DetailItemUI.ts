/*
 * Describes one row with a title, a description, a strip of reward icons and a stamp. A final
 * layer dims the whole row and shows the unlock condition over it. The reward list has no x and no
 * column count here, so code that fills the row has to set them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { decor, lock } from '../parts';

/**
 * As wide as the list in `DetailPanelUI`, so a change here needs one there.
 */
const ROW = { width: 530, height: 142 } as const;

/**
 * Side of a reward slot, exported for code that works out the strip's width: three slots with gaps
 * of 5 take 3 * 62 + 2 * 5 = 196.
 */
export const REWARD_ICON = 62;

/** A stage in the list of a chronicle or a trial. */
export const DetailItemUI = {
  type: 'Box',
  props: ROW,
  child: [
    ground('cream', ROW),
    label('txtTitle', { x: 24, y: 12, fontSize: 26, bold: true }),
    label('txtDes', { x: 24, y: 46, fontSize: 19, color: INK.soft }),
    words('可能获得', { x: 24, y: 92, fontSize: 20, color: INK.good }),
    {
      type: 'List',
      props: { var: 'listRwd', y: 71, repeatY: 1, spaceX: 5 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: REWARD_ICON, height: REWARD_ICON },
          child: [
            decor('adventure/slot.png', { width: REWARD_ICON, height: REWARD_ICON }),
            picture('ico', { x: 6, y: 5, width: 50, height: 50 }),
          ],
        },
      ],
    },
    picture('imgGet', { skin: 'adventure/stamp.png', x: 410, y: 8, width: 104, height: 40, rotation: 4 }),
    {
      type: 'Box',
      props: { ...ROW, var: 'boxLock' },
      child: [
        ground('dark', { ...ROW, alpha: 0.45 }),
        ground('rose', { x: 12, y: 68, width: 506, height: 68 }),
        lock({ x: 142, y: 76, width: 50, height: 50 }),
        label('txtUnlock', { ...CENTRED, x: 163, y: 72, width: 260, height: 58 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
