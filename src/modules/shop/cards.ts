import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { parseUnlockInfo } from '#clientCore/produce/shopLocks';
import { EventManager } from '#core/event/EventManager';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import type { gardenRenderUI } from '#ui/shop/render/gardenRenderUI';
import type { seedRenderUI } from '#ui/shop/render/seedRenderUI';
import { SHOP_HIDE_ITEM_INFO_TIPS, SHOP_SHOW_ITEM_INFO_TIPS } from './events';
import type { ShopItemData } from './ShopItemData';

/** The parts that all cards have. */
export type Card = Sprite &
  Pick<ViewOf<typeof gardenRenderUI>, 'boxMain' | 'boxLock' | 'txtNum' | 'nameText' | 'mcMoney_0' | 'btnBuy'>;
/** The further parts of the cards for seeds and workshops. */
type MakerCard = Pick<ViewOf<typeof seedRenderUI>, 'typeText' | 'conditionText' | 'mcShowTips'>;

const AREAS: Record<number, string> = { 1: '地面', 2: '水域', 3: '空中' };
/** Milliseconds that the icon must be pressed before its tip shows. */
const TIP_DELAY = 300;

export function showOffer(card: Card, { itemId, cost, unlockInfo }: ShopItemData): void {
  const [{ v1: currency, v2: price }] = cost;
  const lock = parseUnlockInfo(unlockInfo[0]);
  card.nameText.text = ItemsInfo.getItemName(itemId);
  card.mcMoney_0.mcMoneyImg.skin = ItemsInfo.getItemIconUrl(currency);
  card.mcMoney_0.txtMoney.text = price;
  card.txtNum.text = lock;
  card.boxLock.visible = card.boxMain.gray = lock !== '';
}

/** Fills the further parts of a card. `buildingId` is the id of the workshop or the flower on the map. */
export function showMaker(card: MakerCard, row: ShopItemData, buildingId: number): void {
  const icon = card.mcShowTips;
  card.typeText.text = AREAS[xls.get('manageBuildingId').get(buildingId)!.mapArea];
  card.conditionText.text = row.conditionText;
  icon.on(Events.MOUSE_DOWN, icon, holdTip, [icon, row.itemId]);
  for (const type of [Events.MOUSE_UP, Events.MOUSE_OUT]) icon.on(type, icon, releaseTip, [icon]);
}

function holdTip(icon: Sprite, itemId: number): void {
  timer.once(TIP_DELAY, icon, () =>
    EventManager.event(SHOP_SHOW_ITEM_INFO_TIPS, [itemId, icon.localToGlobal(0, 0)]),
  );
}

function releaseTip(icon: Sprite): void {
  timer.clearAll(icon);
  EventManager.event(SHOP_HIDE_ITEM_INFO_TIPS);
}
