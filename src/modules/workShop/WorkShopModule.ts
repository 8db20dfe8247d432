/*
 * Lists the blueprints by tab and shows the selected one with its costs. `Artisan` holds the
 * knowledge of what is learned, stocked and needed, and this screen only draws it. The selection
 * drives the right side: it decides whether the button learns or crafts, and what that costs.
 * After an action or a change of materials, `redraw` brings both the list and the right side up to
 * date.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ignoreDoubleTap, setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { WorkShopItemUI } from '#ui/workShop/items/WorkShopItemUI';
import { WorkShopModuleUI } from '#ui/workShop/WorkShopModuleUI';
import { Artisan, type Blueprint } from './Artisan';
import { WorkCompletePanel } from './WorkCompletePanel';

/**
 * The values are also the positions in `TAB_NAMES` and the order of the three tab images.
 */
const TAB = { ALL: 0, HAVE: 1, NO_HAVE: 2 } as const;
const TAB_NAMES = ['所有装饰', '已学习', '未学习'];
/** How much lower the other cards are than the selected one. */
const LOWERED = 15;

/** The artisan house, where blueprints are learned and turned into decorations. */
export class WorkShopModule extends viewOf(WorkShopModuleUI) {
  private readonly artisan = new Artisan();
  private tab: number = TAB.ALL;
  private readonly blueprints = this.bindList(this.list, { render: this.showBlueprint });

  override init(): void {
    this.addPreLoad(this.artisan.load());
  }

  override onPreloadOver(): void {
    this.blueprints.selectEnable = true;
    this.blueprints.selectHandler = () => this.showRightView();
    this.changeListByTab(TAB.ALL);
    // With nothing selected before, `changeListByTab` leaves the index at -1, so the first
    // blueprint is selected afterwards.
    this.blueprints.selectedIndex = 0;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnRight, this.onRightBtnClick);
    this.onClick(this.boxMenu, this.turnMenu);
    for (const [tab, choice] of [this.imgTab_0, this.imgTab_1, this.imgTab_2].entries())
      this.onClick(choice, () => this.changeTab(tab));
    // Materials decide the red marks and whether the button is enabled, so both sides are drawn
    // again.
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.redraw);
  }

  private turnMenu(): void {
    this.showTabs(!this.boxTab.visible);
    // A tap toggles the menu, so the second half of a double tap would undo the first.
    ignoreDoubleTap();
  }

  private showBlueprint(cell: ViewOf<typeof WorkShopItemUI>, blueprint: Blueprint, index: number): void {
    const isChosen = index === this.list.selectedIndex;
    const isLearned = this.artisan.hasLearned(blueprint);
    cell.imgArrow.visible = isChosen;
    cell.boxCard.y = isChosen ? 0 : LOWERED;
    cell.imgBg.skin = `workShop/bg${ItemsInfo.getItemQuality(blueprint.paperId)}.png`;
    cell.imgBg.gray = !isLearned;
    cell.imgIcon.skin = ItemsInfo.getItemIconUrl(blueprint.buildingId);
    // For an unlearned blueprint the need is one copy of the blueprint itself, so the mark means
    // that it can be learned now.
    cell.imgRed.visible = !isLearned && this.artisan.hasNeedsOf(blueprint);
  }

  private showRightView(): void {
    const blueprint = this.blueprints.selectedItem;
    const { imgBig, imgType, txtName, txtNum, txtRightTitle, listRight, btnRight } = this;
    // Nothing is selected when the new tab does not contain the earlier choice. The details then
    // give way to the hint.
    for (const part of [imgBig, imgType, txtName, txtNum, listRight, btnRight])
      part.visible = blueprint !== null;
    this.txtHint.visible = blueprint === null;
    if (!blueprint) return;
    const { buildingId } = blueprint;
    const isLearned = this.artisan.hasLearned(blueprint);
    imgBig.skin = pathConfig.getDecorationBigUI(buildingId);
    imgBig.gray = !isLearned;
    // Areas count from 1 and the pictures from 0, so area 1 uses picture 0.
    imgType.index = xls.get('manageBuildingId').get(buildingId)!.mapArea - 1;
    txtName.text = ItemsInfo.getItemName(buildingId);
    txtNum.text = `库存：${this.artisan.stockOf(blueprint)}`;
    txtRightTitle.text = isLearned ? '制作材料' : '建造图纸';
    showItems(listRight, this.artisan.needsOf(blueprint), { needed: true, showName: true });
    btnRight.fontSkin = isLearned ? 'commonBtn/T_y_zhizuo.png' : 'workShop/l_y_xuexi.png';
    btnRight.disabled = !this.artisan.hasNeedsOf(blueprint);
    // Selecting another blueprint makes the button stand for another action.
    setActionKey(btnRight, blueprint);
  }

  private async onRightBtnClick(): Promise<void> {
    // The blueprint is kept in a local, as the selection can change during the wait. It is not
    // null here, because the button is hidden while nothing is selected.
    const blueprint = this.blueprints.selectedItem!;
    const isLearned = this.artisan.hasLearned(blueprint);
    await this.wait(isLearned ? this.craft(blueprint) : this.artisan.learn(blueprint));
    // Learning turns the button into the craft button, and crafting raises the stock, so both need
    // a new drawing.
    this.redraw();
  }

  private redraw(): void {
    this.blueprints.refresh();
    this.showRightView();
  }

  /** Crafts a decoration, and shows it even if the workshop has closed meanwhile. */
  private async craft(blueprint: Blueprint): Promise<void> {
    // The panel opens only after the request has succeeded, as a rejection skips the next line.
    await this.artisan.craft(blueprint);
    await DialogMgr.ins.open(new WorkCompletePanel(blueprint.buildingId));
  }

  private showTabs(isOpen: boolean): void {
    this.boxTab.visible = isOpen;
    this.imgArrow.scaleY = isOpen ? -1 : 1;
  }

  private changeTab(tab: number): void {
    // Choosing the current tab again only closes the menu and keeps the scroll position.
    if (tab !== this.tab) this.changeListByTab(tab);
    this.showTabs(false);
  }

  /** Keeps the selected blueprint, if the new list contains it. */
  private changeListByTab(tab: number): void {
    // Has to be read before the list gets its new array.
    const chosen = this.blueprints.selectedItem;
    const all = xls.get('castHouse').getValues();
    // The tab of learned ones keeps rows where `hasLearned` is true, and the tab of unlearned ones
    // those where it is false.
    const listed = all.filter(
      (each) => tab === TAB.ALL || this.artisan.hasLearned(each) === (tab === TAB.HAVE),
    );
    // `indexOf` compares by identity, so this relies on the table handing out the same row objects
    // each time.
    const place = chosen ? listed.indexOf(chosen) : -1;
    this.tab = tab;
    this.txtTab.text = TAB_NAMES[tab];
    this.blueprints.array = listed;
    this.blueprints.selectedIndex = place;
    // A lost selection has place -1, which becomes 0 and scrolls to the start.
    this.blueprints.scrollTo(Math.max(0, place));
    // Called directly, so that the right side is correct even if the index has the same value as
    // before.
    this.showRightView();
  }
}
