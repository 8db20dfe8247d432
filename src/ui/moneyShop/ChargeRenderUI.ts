/*
 * Describes a card with a name, a picture, a description and a price. Extras sit in boxExtra, and
 * the tag's text is a child of imgTag, so each group moves and hides as a whole. Texts follow
 * their plates in the child list, because later children are drawn on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Labels of this width are centred on the card. The icon and the price plate are centred by their
 * own numbers, 24 + 180 + 24 and 34 + 160 + 34, so a new width needs a new x for them.
 */
const WIDTH = 228;

/** A product. */
export const ChargeRenderUI = {
  type: 'View',
  props: { width: WIDTH, height: 284 },
  child: [
    ground('lilac', { width: WIDTH, height: 284 }),
    picture('imgIcon', { x: 24, y: 44, width: 180, height: 140 }),
    label('txtName', { y: 16, width: WIDTH, align: 'center', fontSize: 25 }),
    {
      type: 'Box',
      props: { var: 'boxExtra', x: 122, y: 146 },
      child: [
        picture('imgCapsule', { skin: 'moneyShop/capsule.png', y: 2, width: 98, height: 30 }),
        picture('imgExtraIcon', { width: 32, height: 32 }),
        label('txtExtra', { ...CENTRED, x: 28, y: 2, width: 64, height: 30, fontSize: 20, color: INK.good }),
      ],
    },
    label('txtDes', { y: 186, width: WIDTH, align: 'center', fontSize: 19, color: INK.bad }),
    picture('imgPrice', { skin: 'moneyShop/price.png', x: 34, y: 214, width: 160, height: 58 }),
    label('txtPrice', { ...CENTRED, ...outlined('yellow', 28), x: 34, y: 214, width: 160, height: 52 }),
    {
      ...picture('imgTag', { skin: 'moneyShop/tag.png', x: 6, y: 46, width: 60, height: 60 }),
      child: [label('txtTag', { ...CENTRED, ...outlined('pink', 19), width: 60, height: 58 })],
    },
  ],
} as const satisfies ViewDescription;
