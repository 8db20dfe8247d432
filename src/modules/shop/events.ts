import type { Point } from '#engine/Point';

export const SHOP_BUY_SUCC = 'shop_buy_succ';
export const SHOP_SHOW_ITEM_INFO_TIPS = 'shop_show_item_info_tips';
export const SHOP_HIDE_ITEM_INFO_TIPS = 'shop_hide_item_info_tips';
/** Fired by the dialog after a purchase, when the map editor has taken over the item. */
export const CLOSE_BY_PUT = 'close_by_put_click';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    shop_show_item_info_tips: [itemId: number, onStage: Point];
    shop_hide_item_info_tips: [];
  }
}
