import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** A decoration that a level of the tree brings. */
export const RewardItemUI = {
  type: 'View',
  props: { width: 204, height: 270 },
  child: [
    ground('paper', { width: 204, height: 270 }),
    picture('imgIco', { ...MIDDLE, x: 102, y: 106, width: 150, height: 150 }),
    picture('imgType', { x: 152, y: 10, width: 40, height: 40 }),
    label('txName', { y: 190, width: 204, align: 'center', fontSize: 24 }),
    label('imgHas', { text: '已获得', y: 228, width: 204, align: 'center', color: INK.good }),
    {
      type: 'Box',
      props: { var: 'boxLock' },
      child: [
        { type: 'Image', props: { skin: 'commonUI/mcLock.png', x: 8, y: 8 } },
        label('txLock', { y: 230, width: 204, align: 'center', fontSize: 20, color: INK.bad }),
      ],
    },
  ],
} as const satisfies ViewDescription;
