import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** A visitor's place in the ranking. */
export const FriendRenderUI = {
  type: 'View',
  props: { width: 646, height: 91 },
  child: [
    ground('paper', { width: 646, height: 91 }),
    picture('mcRankImg', { skin: 'friendHomeMsg/top1.png', x: 12, y: 16, width: 60, height: 56 }),
    { type: 'Image', props: { skin: 'friendHomeMsg/headPlate.png', x: 84, y: 4, width: 80, height: 80 } },
    picture('mcHead', { skin: 'friendHomeMsg/head.png', x: 88, y: 7, width: 72, height: 72 }),
    label('txtName', { x: 184, y: 32, width: 214, overflow: 'hidden', fontSize: 25, color: '#b94866' }),
    words('贡献：', { x: 446, y: 34, fontSize: 23, color: INK.soft }),
    label('txtDonateNum', { x: 520, y: 33, width: 84, fontSize: 25, color: '#b56c14' }),
  ],
} as const satisfies ViewDescription;
