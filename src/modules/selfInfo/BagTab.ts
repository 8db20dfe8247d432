/*
 * Lists the items that the player holds, shows the details of the selected one and starts its use
 * or sale. A change of tab and a change of the bag both lead to `refreshList`, which filters the
 * items again, selects the first and updates the details and the red dot. Use and sale work on the
 * selected item and mostly ask for a number through `UsePanel` first. Neither refreshes the list
 * after the reply; that is left to `ITEM_BAG_CHANGE`.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { sellItem } from '#clientCore/alert/sellItem';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setActionKey } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { KIND } from '#rules/item';
import { ITEM_USE } from '#rules/itemUse';
import { bagTabUI } from '#ui/selfInfo/bagTabUI';
import type { ItemRenderUI } from '#ui/selfInfo/ItemRenderUI';
import { UsePanel } from './UsePanel';

declare module '#core/event/EventManager' {
  // Asks the profile screen to close; `SelfInfoModule` listens for it.
  interface GlobalEvents {
    close_self_info_module: [];
  }
}

type Item = xls.Row<'itemBag'>;

/** The `kind` of all currencies. */
const CURRENCY = 0;

/** For each tab, the kinds of items that it lists. */
const FILTERS: ((kind: number) => boolean)[] = [
  (kind) => kind !== CURRENCY,
  (kind) => kind === KIND.TOOL || kind === KIND.GIFT_BOX,
  (kind) => kind === KIND.FRAGMENT,
  (kind) => kind === KIND.FAIRY_SPRITE,
];

/** The screens where the player can spend some of the items. */
const SPENT_AT: Record<number, 'foster.FosterModule' | 'roleChain2.RoleChainModule' | 'chat.ChatModule'> = {
  [ITEM_USE.POTION]: 'foster.FosterModule',
  [ITEM_USE.BOND_GIFT]: 'roleChain2.RoleChainModule',
  [ITEM_USE.CHAT_FLOWER]: 'chat.ChatModule',
};

/** The player's own bag. Fires CHANGE when the red dots of new gift boxes may have changed. */
export class BagTab extends viewOf(bagTabUI) {
  private readonly kinds = this.bindTabs([this.tab_0, this.tab_1, this.tab_2, this.tab_3], this.onTabChange, {
    look: (tab, chosen) => (tab.index = chosen ? 0 : 1),
  });
  private readonly items = this.bindList(this.listItem, { render: this.onItemRender });
  private readonly ways = this.bindList(this.listGetWay, {
    // Only the part before the first slash is shown: 'a/b' appears as 'a'.
    render: (cell, way: string) => (cell.txtWay.text = way.split('/')[0]),
  });

  override addEventListeners(): void {
    this.imgBean.skin = ItemsInfo.getItemIconUrl(MoneyManager.FAIRY_BEAN_MONEY_ID);
    this.items.selectEnable = true;
    this.items.selectHandler = () => this.onItemSelect();
    followScroll(this.items, this.imgProgress, this.imgBar);
    this.onClick(this.btnUse, this.onUse);
    this.onClick(this.btnSell, this.onSellClick);
    // While the tab is hidden, only the dot is updated; the list catches up in `show`.
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, () => (this.visible ? this.refreshList() : this.showDot()));
  }

  /** Fills the list only when the tab is opened, as selecting a gift box removes its red dot. */
  show(): void {
    // A negative index becomes 0, so the first tab opens if none was chosen yet. Later the tab
    // used last is selected again.
    this.kinds.select(Math.max(0, this.kinds.index));
  }

  private onTabChange(): void {
    this.items.selectedIndex = -1;
    this.items.scrollTo(0);
    this.refreshList();
  }

  private refreshList(): void {
    // Items without a row in the table are dropped here, so the code below can rely on `kind` and
    // `event`.
    const held = ItemBagManager.getAllItems().flatMap(({ xlsInfo }) => xlsInfo ?? []);
    const rank = ({ event }: Item) => (event === ITEM_USE.GIFT_BOX ? 0 : 1);
    const listed = held.filter(({ kind }) => FILTERS[this.kinds.index](kind));
    // Gift boxes come first. The sort is stable, so the other items keep their order, and it works
    // on the new array that `filter` made.
    this.items.array = listed.sort((one, other) => rank(one) - rank(other));
    // An empty list gets index -1, which leaves no selected item, and `showDetail` then hides the
    // detail box.
    this.items.selectedIndex = listed.length > 0 ? 0 : -1;
    this.txtEmpty.visible = listed.length === 0;
    this.imgProgress.visible = canScroll(this.items);
    this.showDetail();
    this.showDot();
  }

  private onItemRender(cell: ViewOf<typeof ItemRenderUI>, { itemId }: Item, index: number): void {
    showItem(cell.mcReward, itemId, ItemBagManager.getItemNum(itemId), { tip: false });
    cell.mcSelect.visible = index === this.listItem.selectedIndex;
    cell.imgRed.visible = ItemBagManager.needShowRed(itemId);
  }

  /**
   * The red mark must be cancelled before the cell is refreshed, as `onItemRender` asks
   * `needShowRed` again.
   */
  private onItemSelect(): void {
    ItemBagManager.cancleRed(this.items.selectedItem!.itemId);
    this.items.refreshCell(this.items.selectedIndex);
    this.showDetail();
    this.showDot();
  }

  private showDot(): void {
    this.imgRed.visible = ItemBagManager.checkHasItemRed();
    // `SelfInfoModule` listens for this to update the dot on its own tab button.
    this.event(Events.CHANGE);
  }

  private showDetail(): void {
    const item = this.items.selectedItem;
    this.boxDetail.visible = item !== null;
    if (!item) return;
    this.imgIconBg.skin = ItemsInfo.getItemIconBg(item.itemId);
    this.imgIcon.skin = ItemsInfo.getItemIconUrl(item.itemId);
    this.txtName.text = item.name;
    this.txtNum.text = ItemBagManager.getItemNum(item.itemId);
    // A price of 0 means that the item cannot be sold: the text replaces the number, and the sell
    // button is disabled below.
    this.txtPrice.text = item.sell || '无法出售';
    this.txtItemIntro.text = item.captions;
    this.ways.array = item.channelType;
    this.boxNoGetWay.visible = item.channelType.length === 0;
    this.btnSell.disabled = item.sell === 0;
    this.btnUse.disabled = item.event === ITEM_USE.NONE;
    for (const button of [this.btnUse, this.btnSell]) setActionKey(button, item.itemId);
  }

  /**
   * There are three ways. Items that are spent on another screen lead there, a single gift box is
   * opened at once, and several boxes or any watches ask for a number first. With any other
   * `event` nothing happens.
   */
  private async onUse(): Promise<void> {
    const { itemId, event } = this.items.selectedItem!;
    if (SPENT_AT[event]) {
      // Closes the profile first, so that it does not stay open along with the screen that
      // follows.
      EventManager.event('close_self_info_module');
      void ModuleManager.open(SPENT_AT[event]);
    } else if (event === ITEM_USE.GIFT_BOX && ItemBagManager.getItemNum(itemId) === 1) {
      await openBoxes(itemId, 1);
    } else if (event === ITEM_USE.GIFT_BOX || event === ITEM_USE.RAINBOW_WATCH) {
      await this.askHowMany('使用数量选择', itemId, event === ITEM_USE.GIFT_BOX ? openBoxes : useWatches);
    }
  }

  private onSellClick(): Promise<void> {
    return this.askHowMany('出售数量', this.items.selectedItem!.itemId, (id, count) =>
      sellItem(id, count, '出售成功'),
    );
  }

  private async askHowMany(
    title: string,
    id: number,
    act: (id: number, count: number) => Promise<void>,
  ): Promise<void> {
    // Until the reply to the last sale, the items that it has taken still count.
    await this.wait(pendingSettled());
    // Read only after the wait, so that it is also the right upper limit for the panel. If the
    // last sale took everything, it is 0 and no panel opens.
    const held = ItemBagManager.getItemNum(id);
    if (held > 0) DialogMgr.ins.openOver(this, new UsePanel(title, held, (count) => act(id, count)));
  }
}

async function openBoxes(itemId: number, num: number): Promise<void> {
  const { itemInfo } = await net.sendAndWait(new pb.cs_use_gift_bag_item({ itemId, num }));
  alert.showReward(GoodsInfo.createArray(itemInfo), '获得奖励：');
}

/**
 * The state of the rainbow is read only after the reply. The rainbow screen opens if time is left
 * on it, and gets `rainbowTime` from row 1 of the `global` table, which must exist.
 */
async function useWatches(toolId: number, toolNum: number): Promise<void> {
  await net.sendAndWait(new pb.cs_use_item_bag_tool({ toolId, toolNum }));
  if (LocalInfo.rainbowInfo.duration > 0)
    await ModuleManager.open('rainbow.RainbowModule', xls.get('global').get(1)!.rainbowTime);
}
