/*
 * Lays out a popup with two tabs over one shared area. Each tab has a list and a picture for when
 * that list is empty, and all four nodes overlap, so those not in use have to be hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { tab } from '../commonUI/controls';
import { listOf, picture } from '../commonUI/nodes';
import { ground, popupWindow } from '../commonUI/windowParts';
import { FriendRenderUI } from './render/FriendRenderUI';
import { MessageRenderUI } from './render/MessageRenderUI';

/**
 * Both lists fill the same rectangle, as wide as their rows. Five message rows fit its height
 * exactly: 5 * 63 + 4 * 5 = 335. Ranking rows, 91 high and 10 apart, show three and part of a
 * fourth.
 */
const LIST = { x: 67, y: 132, width: 646, height: 335, repeatX: 1, vScrollBarSkin: '' } as const;
const EMPTY = { x: 240, y: 166, width: 300, height: 250 } as const;

/** The visitors of a home, and a ranking of those who helped most. */
export const friendHomeMsgModuleUI = {
  type: 'View',
  props: { width: 780, height: 528 },
  child: [
    ...popupWindow('家园热度'),
    tab('mcTab_0', '访问记录', { x: 79, y: 56, width: 220 }),
    tab('mcTab_1', '贡献排行', { x: 315, y: 56, width: 220 }),
    ground('inset', { x: 45, y: 112, width: 690, height: 376 }),
    listOf('listInfo', MessageRenderUI, { ...LIST, spaceY: 5 }),
    picture('noVisit', { ...EMPTY, skin: 'friendHomeMsg/noVisit.png' }),
    listOf('listDonate', FriendRenderUI, { ...LIST, spaceY: 10 }),
    picture('noRank', { ...EMPTY, skin: 'friendHomeMsg/noRank.png' }),
    { type: 'Image', props: { skin: 'friendHomeMsg/pet.png', x: 691, y: 388, width: 170, height: 170 } },
  ],
} as const satisfies ViewDescription;
