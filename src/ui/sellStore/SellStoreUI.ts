import type { ViewDescription } from '#engine/view/ViewDescription';
import { roundButton } from '../clothTab/rackParts';
import { tab } from '../commonUI/controls';
import { screenHead } from '../commonUI/windowParts';

const PILL = { skin: 'sellStore/clip_cloth.png', width: 100 } as const;

export const SellStoreUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { var: 'boxDoll', x: 280, y: 432 } },
    {
      type: 'Box',
      props: { var: 'boxTab', x: 8, y: 218, width: 100, height: 120, mouseThrough: true },
      child: [tab('tab_cloth', '散件', PILL), tab('tab_suit', '套装', { ...PILL, y: 62, visible: false })],
    },
    roundButton('btnClothChange', 'sellStore/changeCloth.png', { x: 58, y: 156, sysOpen: 2 }),
    ...screenHead('服装商店', 'btnClose'),
  ],
} as const satisfies ViewDescription;
