/*
 * Lays out the newbie gift window: a banner with a suit and a fairy, a details button for each,
 * and a row of packs drawn by NewbieRwdRenderUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { popupWindow } from '../commonUI/windowParts';
import { NewbieRwdRenderUI } from './NewbieRwdRenderUI';

/**
 * Shared by both buttons, whose x is the middle of the name picture above: 246 + 75 = 321 and 880
 * + 75 = 955.
 */
const DETAIL = { y: 214, width: 130, height: 52 } as const;

/**
 * The list is held to one row. Five packs of 236 with gaps of 4 take 1196, just the width of the
 * banner, so a wider pack would no longer line up with it.
 */
export const NewbieGiftModuleUI = {
  type: 'View',
  props: { width: 1268, height: 664 },
  child: [
    ...popupWindow('新手礼包'),
    {
      type: 'Image',
      props: { skin: 'unpack/newbieGift/banner.png', x: 36, y: 52, width: 1196, height: 204 },
    },
    {
      type: 'Image',
      props: { var: 'imgSuit', skin: 'newbieGift/suit1.png', x: 56, y: 24, width: 200, height: 228 },
    },
    { type: 'Image', props: { skin: 'newbieGift/suitName.png', x: 246, y: 104, width: 150, height: 76 } },
    button('btnDetail_0', '详情', 'blue', { ...DETAIL, x: 321 }),
    { type: 'Image', props: { skin: 'newbieGift/fairy.png', x: 1030, y: 66, width: 180, height: 180 } },
    { type: 'Image', props: { skin: 'newbieGift/fairyName.png', x: 880, y: 104, width: 150, height: 76 } },
    button('btnDetail_1', '详情', 'blue', { ...DETAIL, x: 955 }),
    {
      type: 'List',
      props: { var: 'list', x: 36, y: 266, repeatY: 1, spaceX: 4 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: NewbieRwdRenderUI } }],
    },
  ],
} as const satisfies ViewDescription;
