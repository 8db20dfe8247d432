/*
 * Lays out the gift window: a figure on a stage at the left, and a column with the title, a
 * greeting, the gifts, a family line and the button at the right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../commonUI/items';
import { label, words } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The woman and the man share this place. The man is drawn later and covers her while both are
 * visible, so the code that uses the view has to pick one.
 */
const FIGURE = { x: 52, y: 72, width: 308, height: 462 } as const;

/**
 * The right column starts at x 394 and is 630 wide, so its middle is 709, the x of the button. Its
 * grounds are 8 apart: 128 + 88 + 8 is 224, and 224 + 196 + 8 is 428.
 */
export const FirstRechargeGiftUI = {
  type: 'View',
  props: { width: 1060, height: 600 },
  child: [
    ...popupWindow('首充礼包'),
    {
      type: 'Image',
      props: { skin: 'unpack/firstRechargeGift/stage.png', x: 36, y: 56, width: 340, height: 508 },
    },
    { type: 'Image', props: { ...FIGURE, var: 'imgFemale', skin: 'unpack/firstRechargeGift/woman.png' } },
    { type: 'Image', props: { ...FIGURE, var: 'imgMale', skin: 'unpack/firstRechargeGift/man.png' } },
    { type: 'Image', props: { skin: 'firstRechargeGift/title.png', x: 394, y: 58, width: 630, height: 64 } },
    ground('sky', { x: 394, y: 128, width: 630, height: 88 }),
    { type: 'Image', props: { var: 'imgIcon', x: 410, y: 132, width: 78, height: 78 } },
    words('第一次见面，这身衣裳就送给花园主人啦！', { x: 500, y: 158, fontSize: 26 }),
    ground('inset', { x: 394, y: 224, width: 630, height: 196 }),
    itemList('listGift', { x: 405, y: 238 }),
    ground('mint', { x: 394, y: 428, width: 630, height: 58 }),
    { type: 'Image', props: { skin: 'firstRechargeGift/family.png', x: 414, y: 432, width: 48, height: 48 } },
    label('txtFamily', { x: 472, y: 444, fontSize: 24 }),
    textButton('btnRecharge', 'commonBtn/btn_l_y.png', 'commonBtn/T_y_chongzhi.png', { x: 709, y: 530 }),
  ],
} as const satisfies ViewDescription;
