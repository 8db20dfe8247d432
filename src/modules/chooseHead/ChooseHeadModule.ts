/*
 * Lets the player preview heads and frames, buy the missing ones and save a pair. The open tab
 * decides which of the two `choices` a tap changes. Each tab change refills the list and passes a
 * valid selection to `onSelect`, which redraws the marks and the preview. Buying and saving wait
 * for `UserHeadManager` and then run the same refill, so ownership and buttons are read anew.
 */
import * as alert from '#clientCore/alert/alert';
import { showCost } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { UserHeadManager } from '#clientCore/head/UserHeadManager';
import { setActionKey } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import { viewOf } from '#core/view/viewOf';
import { HEAD_CURRENCY } from '#rules/head';
import { ChooseHeadModuleUI } from '#ui/chooseHead/ChooseHeadModuleUI';

const TAB = { HEAD: 0, FRAME: 1 } as const;

const heads = UserHeadManager.instance;
const isOwned = (id: number) => heads.getOneInfoById(id)?.have ?? false;

/** Returns the ids of the player's current head and frame, by tab. */
function worn(): number[] {
  // The user data must be there before the screen is constructed, as the initializer of `choices`
  // calls this.
  const { headImage, headFrame } = LocalInfo.srvUserInfo!;
  return [headImage, headFrame];
}

/** The screen for choosing and buying profile pictures, called heads, and their frames. */
export class ChooseHeadModule extends viewOf(ChooseHeadModuleUI) {
  /** The ids of the selected head and frame, by tab. The player can also select those that are still to buy. */
  private choices = worn();
  private readonly tabs = this.bindTabs([this.clip_head, this.clip_frame], this.onTab);
  private readonly entries = this.bindList(this.list, {
    render: (cell, id: number) => {
      cell.img.skin = ItemsInfo.getItemIconUrl(id);
      // Gray marks a picture that is still to buy. It can be tapped all the same.
      cell.img.gray = !isOwned(id);
      cell.imgChosen.visible = id === this.choice;
    },
    onTap: this.onSelect,
  });

  override init(): void {
    this.imgNewHead.visible = heads.headNew;
    this.imgNewFrame.visible = heads.frameNew;
    // The two marks were set from these flags just before. They therefore stay for this visit, and
    // the next one starts without them unless the flags are set again.
    heads.headNew = heads.frameNew = false;
    followScroll(this.entries, this.boxScroll, this.imgScroll);
    this.tabs.select(TAB.HEAD);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnBuy, this.onBuy);
    this.onClick(this.btnSave, this.onSave);
  }

  private get choice(): number {
    return this.choices[this.tabs.index];
  }

  private onTab(): void {
    this.entries.scrollTo(0);
    this.showEntries();
  }

  private showEntries(): void {
    const listed = this.tabs.index === TAB.HEAD ? heads.headList : heads.frameList;
    const ids = listed.map(({ xlsInfo }) => xlsInfo.headId);
    this.entries.array = ids;
    this.boxScroll.visible = canScroll(this.entries);
    // Keeps the selection of this tab when it is listed, for example after a purchase. Otherwise
    // the first entry is selected.
    this.onSelect(ids.includes(this.choice) ? this.choice : ids[0]);
  }

  private onSelect(id: number): void {
    // Must come before the refresh, because the cells compare their id with `choice`.
    this.choices[this.tabs.index] = id;
    this.entries.refresh();
    this.showLeftView();
  }

  private showLeftView(): void {
    const { have, xlsInfo } = heads.getOneInfoById(this.choice)!;
    // Without an entry for this kind, the picture has no price. The description then takes the
    // place of the buy box.
    const currency = HEAD_CURRENCY[xlsInfo.require.v1];
    this.imgHead.skin = ItemsInfo.getItemIconUrl(this.choices[TAB.HEAD]);
    this.imgFrame.skin = ItemsInfo.getItemIconUrl(this.choices[TAB.FRAME]);
    this.txtName.text = xlsInfo.name;
    // Only the open tab counts here: its picture must be owned and differ from the one in use.
    this.btnSave.disabled = !have || this.choice === worn()[this.tabs.index];
    setActionKey(this.btnSave, this.choice);
    this.boxBuy.visible = !have && Boolean(currency);
    this.txtCondition.visible = !have && !currency;
    this.txtCondition.text = xlsInfo.description;
    if (currency) showCost(this.price, currency, xlsInfo.require.v2);
  }

  private onBuy(): void {
    const { choice, tabs } = this;
    const { v1: kind, v2: price } = heads.getOneInfoById(choice)!.xlsInfo.require;
    const currency = ItemsInfo.getItemName(HEAD_CURRENCY[kind]);
    const thing = tabs.index === TAB.HEAD ? '头像' : '头像框';
    const buy = async () => {
      // The manager counts the kinds from 1, so the head tab 0 becomes 1 and the frame tab 1
      // becomes 2.
      await this.wait(heads.buy(tabs.index + 1, choice));
      this.showEntries();
    };
    alert.showSmall(`确定花费${price}个${currency}购买该${thing}吗？`, { callBack: { funArr: [buy] } });
  }

  /** Saves both tabs. A selection that the player does not own is replaced by the current one. */
  private async onSave(): Promise<void> {
    // With 3 and 4 in use, an owned head 7 and a frame 9 still to buy, [7, 9] becomes [7, 4].
    this.choices = this.choices.map((id, tab) => (isOwned(id) ? id : worn()[tab]));
    await this.wait(heads.save(this.choices[TAB.HEAD], this.choices[TAB.FRAME]));
    this.showEntries();
  }
}
