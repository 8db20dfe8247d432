import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { isClosing } from '#clientCore/frame/popup';
import { SCREENS_CLOSED, unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import type { BaseModule } from '#core/base/BaseModule';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import * as res from '#core/res/res';
import { canReachServer } from '#engine/download';
import { Events } from '#engine/Events';
import type { Point } from '#engine/Point';
import { pb } from '#pb';
import { beanPack, totalPrice } from '#rules/shop';
import { AlertLeafEnough } from './AlertLeafEnough';
import { GainedWords } from './GainedWords';
import { showFWords } from './messages';
import { NoticeBox } from './NoticeBox';
import { QuickBuyInfo } from './QuickBuyInfo';
import { QuickBuyPanel } from './QuickBuyPanel';
import { quickBuyRow } from './quickBuyRow';
import { RewardAlert } from './RewardAlert';
import { RewardPanel } from './RewardPanel';
import type { AlertOptions } from './SmallAlert';
import { SpecialItem } from './SpecialItem';
import { SystemOpenPanel } from './SystemOpenPanel';
import { UpgradeNotice } from './UpgradeNotice';

export { askToTopUp } from './askToTopUp';
export { showFWords, showSmall, showSystemOpen } from './messages';
export { Btn_Type } from './SmallAlert';

/** Loads the pictures of all messages and questions. Only code that runs before the garden has to call this. */
export function loadPictures(): Promise<void> {
  return res.load(['atlas/alert.atlas', 'atlas/commonBtn.atlas']);
}

// ---- rewards and upgrades

/** Shows what the player has got. The first function of `callBack` runs after the player has closed the panel. */
export function showReward(
  goods: readonly GoodsInfo[],
  title = '',
  options: Pick<AlertOptions, 'btnType' | 'callBack'> = {},
): RewardPanel | undefined {
  if (goods.length === 0) {
    console.warn('a reward without items');
    return undefined;
  }
  const panel = new RewardPanel(goods, title || '恭喜获得', options.callBack);
  panel.show();
  return panel;
}

/**
 * Makes sure that the player sees the goods that `screen` shows. If a reconnect or a map change closes the screen
 * before the player does, a reward panel shows the goods. A map change does not close dialogs.
 */
export function showIfClosedUnread(screen: BaseModule, goods: readonly GoodsInfo[]): void {
  screen.onEvent('reconnect_closes_screens', () => screen.isDialog && showReward(goods));
  screen.onEvent(
    globalEvent.CLOSING_ALL_MODULE,
    () => !screen.isDialog && LoadingManager.isCovering && showReward(goods),
  );
}

/**
 * Shows one short message per item. While the guide runs, the messages show together, and the guide's overlay becomes
 * transparent.
 */
export function showGains(gains: readonly { id: number; cnt: number }[], before = '获得：'): void {
  const lines = gains.map(({ id, cnt }) => ({ id, text: `${before}${ItemsInfo.getItemName(id)} x${cnt}` }));
  if (guide.isRunning()) SystemOpenPanel.afterClosed(() => GainedWords.show(lines));
  else for (const { text } of lines) showFWords(text);
}

/** Shows a dialog with a new decoration. Does nothing if `id` is 0. */
export function showRewardAlert(id: number): void {
  if (id === 0) return;
  const box = new RewardAlert(id);
  showIfClosedUnread(box, [new GoodsInfo(id, 1)]);
  void DialogMgr.ins.open(box);
}

/**
 * Shows a new piece of clothing on the player's figure. Resolves when the screen is closed. If the screen cannot open,
 * shows the piece in a reward panel instead.
 */
export async function showDrawClothReward(id: number): Promise<void> {
  if (guide.isRunning()) return;
  try {
    const module = await ModuleManager.open('drawReward.DrawRewardModule', id);
    await new Promise((resolve) => module.once(Events.CLOSE, module, resolve));
  } catch (reason) {
    if (reason !== SCREENS_CLOSED) showReward([new GoodsInfo(id, 1)]);
  }
}

/** Plays the animation for a rare item. `effect` is one of `EFFECT`, and `point` is a position on the stage. */
export function showSpecialItem(id: number, count: number, point: Point, effect: number): void {
  void SpecialItem.show(id, count, point, effect);
}

/**
 * Shows an upgrade: the old and the new level, and the attribute that has grown. `strength` is 1, 2 or 3, for a smaller
 * or bigger animation.
 */
export function showUpgradeNotice(
  strength: number,
  levels: readonly [number, number],
  attribute = '',
  value = 0,
  _title = '',
): void {
  new UpgradeNotice(strength, levels, attribute, value).show();
}

// ---- system messages

/** Shows why the game cannot continue. The only button reloads the page. */
export function showRestart(text: string): void {
  const box = new NoticeBox(text, reloadPage);
  box.btnSure.fontSkin = 'alert/restart.png';
  showOverGuide(box);
}

/** Reloads the page if the server sends it. Otherwise the browser would show an error page instead of the game. */
export async function reloadPage(): Promise<void> {
  LoadingManager.showSmall();
  if (await canReachServer()) {
    location.reload();
    return;
  }
  void LoadingManager.hideSmall(true);
  showRestart('还连不上服务器，请稍后再试~');
}

export function showSystemNotice(text: string): void {
  showOverGuide(new NoticeBox(text));
}

function showOverGuide(box: NoticeBox): void {
  LayerManager.guideLayer.removeChildren();
  box.show(LayerManager.systemLayer);
}

// ---- buying

/**
 * Runs the handler and returns its result if the player has at least `cost` of the currency leaves. Otherwise shows
 * ways to get more leaves.
 */
export function useLeaf<Result>(cost: number, handler: () => Result): Result | undefined {
  const missing = cost - ItemsInfo.getItemNum(MoneyManager.LEAF_MONEY_ID);
  if (missing <= 0) return handler();
  AlertLeafEnough.showAlert(missing);
  return undefined;
}

/**
 * Opens a purchase dialog. If another one is still open, closes it first: players can open a second one with the
 * currency bar, which stays above the dialog. Does nothing until the reply to the item's last purchase. Otherwise a
 * player who closes the dialog before the reply and opens it again could pay twice.
 */
export function quickBuy(info: QuickBuyInfo): void {
  if (QuickBuyPanel.pendingItems.has(info.buyItemID)) return;
  for (const offer of openOffers()) offer.cancel(false);
  void DialogMgr.ins.open(new QuickBuyPanel(info));
}

const openOffers = () =>
  DialogMgr.ins.dialogMap.filter((each) => each instanceof QuickBuyPanel).filter((each) => !isClosing(each));

/** Items whose purchase dialog is still loading. */
const loadingOffers = new Set<number>();

/**
 * Opens the purchase dialog for an item of the shop, unless that dialog is open or loading already. Like `quickBuy`, does
 * nothing until the reply to the item's last purchase: `count` may be the number that was missing before. `needLeaf`
 * matters only if the price is in leaves (a currency) and the player has too few. If it is true, the player sees ways to
 * get more leaves. If it is false, the server refuses the purchase.
 */
export async function alertQuickBuy(id: number, count: number, needLeaf = false): Promise<void> {
  if (QuickBuyPanel.pendingItems.has(id)) return;
  if (loadingOffers.has(id) || openOffers().some(({ itemId }) => itemId === id)) return;
  loadingOffers.add(id);
  await openShopOffer(id, count, needLeaf).finally(() => loadingOffers.delete(id));
}

async function openShopOffer(id: number, count: number, needLeaf: boolean): Promise<void> {
  // Until the reply to the last purchase, its dialog must stay open.
  await unlessScreensClose(pendingSettled());
  const goods = quickBuyRow(id);
  if (!goods) {
    showFWords(`${ItemsInfo.getItemName(id)}不可快捷购买或不在商品列表中~`);
    return;
  }
  const left = goods.dayLimit > 0 ? await loadLimit(id) : -1;
  if (left === 0) {
    showFWords('今天已经买完啦，明天再来吧~');
    return;
  }
  const { unitNum, sell } = goods;
  const [{ v1: currency, v2: price }] = sell;
  const isForLeaves = currency === MoneyManager.LEAF_MONEY_ID;
  const buy = async (num: number): Promise<void> => {
    const { addItems } = await net.sendAndWait(new pb.cs_shop_buy_item({ id, num }));
    showReward(GoodsInfo.createArray(addItems));
  };
  const offer = Object.assign(new QuickBuyInfo(id), {
    tokenID: currency,
    singlePrice: price,
    haveNum: ItemsInfo.getItemNum(id),
    limitNum: Math.max(0, left),
    askLimit: goods.dayLimit > 0 ? () => loadLimit(id) : undefined,
    defaultBuyNum: count,
    stepNum: id === MoneyManager.FAIRY_BEAN_MONEY_ID ? beanPack(unitNum, LocalInfo.userLv) : unitNum,
    needCheck: !isForLeaves,
    sureFun: (_id: number, num: number) =>
      isForLeaves && needLeaf ? useLeaf(totalPrice(price, num), () => buy(num)) : buy(num),
  });
  quickBuy(offer);
}

async function loadLimit(id: number): Promise<number> {
  const { remain } = await net.sendAndWait(new pb.cs_shop_get_item_info({ id }));
  return remain;
}
