/*
 * Lists the held materials and opens the boxes for selling them and for enlarging the warehouse. A
 * change of materials rebuilds the view, while an upgrade refreshes only the capacity line and
 * what belongs to it. The sell panel is created with the module, and its id tells which goods are
 * selected; the two ticket dialogs are created at first use and then kept.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/main/UIManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { canScroll, followScroll } from '#core/component/followScroll';
import { VelaButton } from '#core/component/VelaButton';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { EXPANSION_TICKET, LARGEST_CAPACITY } from '#rules/warehouse';
import { BackpackModuleUI } from '#ui/backpack/BackpackModuleUI';
import { NoTicketDialog } from './panel/NoTicketDialog';
import { SellPanel } from './panel/SellPanel';
import { UpgradePanel } from './panel/UpgradePanel';

const UPGRADE_LEVEL = 8;

/** The warehouse, where the player sells materials and gains room with expansion tickets. */
export class BackpackModule extends viewOf(BackpackModuleUI) {
  private readonly sellPanel = this.addChild(new SellPanel());
  private upgradePanel?: UpgradePanel;
  private noTicketDialog?: NoTicketDialog;
  private readonly goods = this.bindList(this.list, {
    render(cell, id: number) {
      cell.imgBoard.skin = ItemsInfo.getItemIconBg(id);
      cell.imgIcon.skin = ItemsInfo.getItemIconUrl(id);
      // The number is read when the cell is drawn, so updateView sets the array again even if the
      // ids are the same and only a number has changed.
      cell.num.value = MaterialBagManager.getItemNum(id);
    },
    onTap: this.onGoodsClick,
  });

  override init(): void {
    Object.assign(this.goods.scrollBar!, { elasticBackTime: 200, elasticDistance: 300 });
    followScroll(this.goods, this.boxBar, this.bar);
    this.updateView();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnUpgrade, this.onUpgrade);
    this.on(Events.CLICK, this, this.onUI);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.updateView);
    this.onEvent(globalEvent.BACKPACK_UPGRADE, this.updateNum);
  }

  override popupOver(): void {
    UIManager.showCoinBox(this);
  }

  private updateView(): void {
    this.goods.array = MaterialBagManager.heldIds;
    // Asked after the array is set, since the number of goods decides whether there is anything to
    // scroll.
    this.boxBar.visible = canScroll(this.goods);
    this.mcEmpty.visible = this.goods.length === 0;
    // Closes the box when its material is used up. While the box is closed its id is 0, so hide
    // runs then too and changes nothing that can be seen.
    if (!this.goods.array.includes(this.sellPanel.id)) this.sellPanel.hide();
    this.updateNum();
  }

  private updateNum(): void {
    const { pkgSize, userLv } = LocalInfo;
    this.txNum.text = `容量${MaterialBagManager.stored}/${pkgSize}`;
    this.txFull.visible = pkgSize >= LARGEST_CAPACITY;
    // The button needs both room to grow and level 8. Below that level neither the button nor the
    // full mark is shown; at the largest capacity the mark takes the button's place.
    this.btnUpgrade.visible = pkgSize < LARGEST_CAPACITY && userLv >= UPGRADE_LEVEL;
  }

  private onGoodsClick(id: number): void {
    // A second tap on the same goods closes the box. A tap on other goods moves it there without
    // closing it first, as show resets the box itself.
    if (id === this.sellPanel.id) this.sellPanel.hide();
    else this.sellPanel.show(id, stage.pointer);
    ignoreDoubleTap();
  }

  private onUI({ target }: SpriteEvent): void {
    // Taps on a button or inside the box leave it open, so that the count can be changed. Other
    // taps on the module close it.
    if (!(target instanceof VelaButton) && !target.isWithin(this.sellPanel)) this.sellPanel.hide();
  }

  private onUpgrade(): void {
    // The number of tickets is checked at each tap, so the choice of dialog follows what the
    // player holds at that moment.
    if (ItemsInfo.getItemNum(EXPANSION_TICKET) > 0) {
      this.upgradePanel ??= new UpgradePanel();
      DialogMgr.ins.openOver(this, this.upgradePanel);
    } else {
      this.noTicketDialog ??= new NoTicketDialog();
      DialogMgr.ins.openOver(this, this.noTicketDialog);
    }
  }
}
