import type { ViewDescription } from '#engine/view/ViewDescription';

const SIZE = { width: 1126, height: 420 } as const;

/** A page of the shop: one row of cards, which `ShopPage` creates. */
export const ShopPageUI = {
  type: 'Box',
  props: SIZE,
  child: [{ type: 'List', props: { ...SIZE, var: 'list', repeatY: 1, spaceX: 30, hScrollBarSkin: '' } }],
} as const satisfies ViewDescription;
