import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SCREENS_GONE } from '#clientCore/frame/unlessScreensGo';
import type { BaseModule } from '#core/base/BaseModule';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { timeoutSignal } from '#core/net/timeouts';
import { Events } from '#engine/Events';
import type { Point } from '#engine/Point';
import { pb } from '#pb';
import { beanPack, totalPrice } from '#rules/shop';
import { AlertLeafEnough } from './AlertLeafEnough';
import { FloatingWords } from './FloatingWords';
import { GainedWords } from './GainedWords';
import { NoticeBox } from './NoticeBox';
import { QuickBuyInfo } from './QuickBuyInfo';
import { QuickBuyPanel } from './QuickBuyPanel';
import { quickSaleOf } from './quickSaleOf';
import { RewardAlert } from './RewardAlert';
import { RewardPanel } from './RewardPanel';
import { type AlertOptions, type CallBack, SmallAlert } from './SmallAlert';
import { SpecialItem } from './SpecialItem';
import { SystemOpenPanel } from './SystemOpenPanel';
import { MONEY_SHOP, ToolTip } from './ToolTip';
import { UpgradeNotice } from './UpgradeNotice';

export { Btn_Type } from './SmallAlert';

/** How long the server may take to show that it is there, in milliseconds. */
const PATIENCE = 10000;

/** Shows a line of text that rises over everything and fades; over the news of a level only once they are read. */
export function showFWords(text: string): void {
  if (text) SystemOpenPanel.afterNews(() => FloatingWords.show(text));
}

/** Asks the player something. */
export function showSmall(text: string, options: AlertOptions = {}): SmallAlert {
  const box = new SmallAlert(text, options);
  box.show();
  return box;
}

// ---- what the player has got or reached

/** Tells what the player got. The first function of `callBack` runs once the player has seen it. */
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
 * For a screen that shows what the player got: where a new connection or a change of place closes it unread, that is
 * told there. Dialogs come along to another place.
 */
export function tellIfLost(screen: BaseModule, goods: readonly GoodsInfo[]): void {
  screen.onEvent('screens_lost', () => screen.isDialog && showReward(goods));
  screen.onEvent(
    globalEvent.CLOSING_ALL_MODULE,
    () => !screen.isDialog && LoadingManager.isCovering && showReward(goods),
  );
}

/** Names what the player got, line by line. The guide makes room for them, so that they are seen beside its talk. */
export function showGains(gains: readonly { id: number; cnt: number }[], before = '获得：'): void {
  const lines = gains.map(({ id, cnt }) => ({ id, text: `${before}${ItemsInfo.getItemName(id)} x${cnt}` }));
  if (guide.isRunning()) SystemOpenPanel.afterNews(() => GainedWords.show(lines));
  else for (const { text } of lines) showFWords(text);
}

/** Tells of a new decoration; 0 stands for none. */
export function showRewardAlert(id: number): void {
  if (id === 0) return;
  const box = new RewardAlert(id);
  tellIfLost(box, [new GoodsInfo(id, 1)]);
  void DialogMgr.ins.open(box);
}

/**
 * Shows a new piece of clothing on the player. Resolves when that has been closed, or at once where it does not come:
 * then the piece is told as other goods are.
 */
export async function showDrawClothReward(id: number): Promise<void> {
  if (guide.isRunning()) return;
  try {
    const module = await ModuleManager.open('drawReward.DrawRewardModule', id);
    await new Promise((resolve) => module.once(Events.CLOSE, module, resolve));
  } catch (reason) {
    if (reason !== SCREENS_GONE) showReward([new GoodsInfo(id, 1)]);
  }
}

/** Tells of a rare find at that point of the stage, with one of the `EFFECT`s. */
export function showSpecialItem(id: number, count: number, point: Point, effect: number): void {
  void SpecialItem.show(id, count, point, effect);
}

/**
 * Tells of a new level, of a feature that has opened, and of what the shops sell now; 0 stands for none. The second
 * function of `callBack` runs when the player closes it.
 */
export function showSystemOpen(
  id: number,
  items: readonly number[],
  level: number,
  callBack: CallBack,
): void {
  new SystemOpenPanel(id, items, level, callBack).show();
}

/** Tells how far something has risen, and which attribute with it. The strength, 1 to 3, says how loudly. */
export function showUpgradeNotice(
  strength: number,
  levels: readonly [number, number],
  attribute = '',
  value = 0,
  _title = '',
): void {
  new UpgradeNotice(strength, levels, attribute, value).show();
}

// ---- what the game itself has to say

/** Says why the game cannot go on. The only button loads it anew. */
export function showRestart(text: string): void {
  const box = new NoticeBox(text, loadAnew);
  box.btnSure.fontSkin = 'alert/restart.png';
  showOverGuide(box);
}

/** While the server is away, the browser would show an error of its own in place of the game. */
async function loadAnew(): Promise<void> {
  LoadingManager.showSmall();
  try {
    await fetch(location.href, { method: 'HEAD', signal: timeoutSignal(PATIENCE) });
    location.reload();
  } catch {
    void LoadingManager.hideSmall(true);
    showRestart('还连不上服务器，请稍后再试~');
  }
}

export function showSystemNotice(text: string): void {
  showOverGuide(new NoticeBox(text));
}

function showOverGuide(box: NoticeBox): void {
  LayerManager.guideLayer.removeChildren();
  box.show(LayerManager.systemLayer);
}

// ---- buying

/** Runs the handler if the player holds that many leaves, and returns its result. Else shows how to get more leaves. */
export function useLeaf<Result>(cost: number, handler: () => Result): Result | undefined {
  const missing = cost - ItemsInfo.getItemNum(MoneyManager.LEAF_MONEY_ID);
  if (missing <= 0) return handler();
  AlertLeafEnough.showAlert(missing);
  return undefined;
}

/** Offers who is short of spirit beans the way to more. */
export function askToTopUp(): void {
  showSmall('灵豆不足，是否前往补充？', { callBack: { funArr: [() => ToolTip.gotoMod(MONEY_SHOP)] } });
}

/**
 * Returns true while the last purchase waits for the server's answer, and tells the player so. No purchase box opens
 * then: on a slow line, a second and a third tap on 确定 would open the next offer and buy it.
 */
function tellIfBuying(): boolean {
  if (QuickBuyPanel.isPurchasePending) showFWords('上一次购买还在处理中，请稍候~');
  return QuickBuyPanel.isPurchasePending;
}

/** Opens the purchase box, in place of one that is still open: the currency bar can be tapped above that. */
export function quickBuy(info: QuickBuyInfo): void {
  if (tellIfBuying()) return;
  const { ins } = DialogMgr;
  for (const offer of ins.dialogMap.filter((each) => each instanceof QuickBuyPanel)) offer.cancel(false);
  void ins.open(new QuickBuyPanel(info));
}

/**
 * Offers what the shop sells for quick needs. With `needLeaf`, a player who is short of leaves learns how to get
 * them; else the server refuses.
 */
export async function alertQuickBuy(id: number, count: number, needLeaf = false): Promise<void> {
  const goods = quickSaleOf(id);
  if (!goods) {
    showFWords(`${ItemsInfo.getItemName(id)}不可快捷购买或不在商品列表中~`);
    return;
  }
  // Checked before the request for the limit: by its reply the purchase is answered, and the box would open.
  if (tellIfBuying()) return;
  const left = goods.dayLimit > 0 ? await askLimit(id) : -1;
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
    askLimit: goods.dayLimit > 0 ? () => askLimit(id) : undefined,
    defaultBuyNum: count,
    stepNum: id === MoneyManager.FAIRY_BEAN_MONEY_ID ? beanPack(unitNum, LocalInfo.userLv) : unitNum,
    needCheck: !isForLeaves,
    sureFun: (_id: number, num: number) =>
      isForLeaves && needLeaf ? useLeaf(totalPrice(price, num), () => buy(num)) : buy(num),
  });
  quickBuy(offer);
}

async function askLimit(id: number): Promise<number> {
  const { remain } = await net.sendAndWait(new pb.cs_shop_get_item_info({ id }));
  return remain;
}
