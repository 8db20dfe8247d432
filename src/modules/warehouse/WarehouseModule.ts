/*
 * Lists the stored materials and offers the next warehouse level. Everything on screen is drawn by
 * `itemRefresh`, which runs after the preloads and again whenever materials or the warehouse size
 * change, so no handler updates single parts itself. The next level and its price in leaves are
 * worked out afresh from the tables and the held amounts. An upgrade starts at once if the price
 * is zero, and otherwise only after the player agrees to pay.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { MaterialTip } from '#clientCore/materialTips/MaterialTip';
import { enlargeWarehouse } from '#clientCore/warehouse/enlargeWarehouse';
import { busy, setActionKey } from '#core/component/busy';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { leavesForLevel, type WarehouseLevel } from '#rules/warehouse';
import { warehouseUI } from '#ui/warehouse/warehouseUI';
import { SellPanel } from './SellPanel';

const ENOUGH = '#4d2408';
const TOO_FEW = '#ff1d1d';

const held = (id: number) => MaterialBagManager.getItemNum(id);

/**
 * The warehouse, with its levels. The player can sell goods here only while the warehouse is full, and only whole
 * stacks.
 */
export class WarehouseModule extends viewOf(warehouseUI) {
  private readonly materials = this.bindList(this.itemList, {
    render(cell, id: number) {
      // The name and the sell button take turns: the name shows while there is room, and the
      // button once the warehouse is full.
      showItem(cell.icon, id, held(id), { tip: false, showName: !MaterialBagManager.isWareHouseFull });
      cell.sell.visible = MaterialBagManager.isWareHouseFull;
    },
    taps: {
      icon: this.showTip,
      sell: (id: number) => DialogMgr.ins.openOver(this, new SellPanel(id)),
    },
  });
  private readonly necessities = this.bindList(this.upgradeList, {
    render(cell, { v1: id, v2: need }: xls.pair) {
      cell.img.skin = ItemsInfo.getItemIconUrl(id);
      cell.num.text = `${held(id)}/${need}`;
      // With 3 held of 5 needed the text is `3/5` in the warning colour, and from 5 on it has the
      // normal one.
      cell.num.color = held(id) >= need ? ENOUGH : TOO_FEW;
    },
  });

  override init(): void {
    // These tables have to be there before `onPreloadOver`, whose first refresh already looks up
    // the next level.
    for (const table of ['wareHouse', 'manageBuildingFormula', 'manageBuildingId'] as const)
      this.addPreLoad(xls.load(table));
  }

  override onPreloadOver(): void {
    this.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
    this.itemRefresh();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnUpgrade, this.upgrade);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.itemRefresh);
    this.onEvent(globalEvent.BACKPACK_UPGRADE, this.itemRefresh);
    // A press anywhere on the stage hides the card, so it needs no close button.
    BC.addEvent(this, stage, Events.MOUSE_DOWN, this, this.hideTip);
  }

  protected override closeOver(): void {
    // The tip is a shared instance, so it has to be hidden when this window closes.
    this.hideTip();
  }

  private get nextLevel(): WarehouseLevel | null {
    // At the highest level there is no further row, and the result is null.
    return xls.get('wareHouse').get(LocalInfo.pkglvl + 1);
  }

  private get leafCost(): number {
    // Each material that is priced here must have a row in `materialBag`, or the lookup throws.
    const priceOf = (id: number) => xls.get('materialBag').get(id)!.buy;
    // Zero stands both for nothing left to pay and for no next level, so callers that must tell
    // them apart also check `nextLevel`.
    return this.nextLevel ? leavesForLevel(this.nextLevel, held, priceOf) : 0;
  }

  private itemRefresh(): void {
    // Both getters compute anew at each read, so they are read once for the whole refresh.
    const { nextLevel, leafCost } = this;
    const { stored } = MaterialBagManager;
    const { pkgSize, pkglvl } = LocalInfo;
    this.materials.array = MaterialBagManager.heldIds;
    this.txtProgress.text = `${stored}/${pkgSize}`;
    // The mask slides left by the part that is empty: 30 of 120 gives (0.25 - 1) = -0.75 of the
    // width. The limit of 1 keeps it at 0 when more is stored than fits.
    this.barMask.x = (Math.min(stored / pkgSize, 1) - 1) * this.progressbar.width;
    this.txtLevel.text = nextLevel ? `${pkglvl}级 升到 ${nextLevel.level}级` : '已升至满级';
    this.necessities.array = nextLevel?.necessities;
    this.btnUpgrade.visible = nextLevel !== null;
    // Each level has another price, so buying the next level counts as another action.
    setActionKey(this.btnUpgrade, pkglvl);
    // At most one of the two notes shows, and at the highest level neither does.
    this.canUpgrade.visible = nextLevel !== null && leafCost === 0;
    this.cost.visible = leafCost > 0;
    this.costNum.text = leafCost;
  }

  private async upgrade(): Promise<void> {
    // The price is read once, so the amount in the question is the amount sent, even if materials
    // change meanwhile.
    const { leafCost } = this;
    const buyLevel = () => enlargeWarehouse(0, leafCost);
    if (leafCost === 0) return buyLevel();
    // By the time the player agrees, `upgrade` has already returned, so the button is marked busy
    // separately for the payment.
    const pay = () => busy(this.btnUpgrade, buyLevel);
    alert.showSmall(`你的材料不足，是否花费${leafCost}神叶补足材料并升级？?`, {
      callBack: { funArr: [pay] },
    });
  }

  /** Shows the card of a material. The card is in a box above the list, as the list would cut it off. */
  private showTip(id: number, cell: Sprite): void {
    const corner = cell.localToGlobal(0, 0);
    // The corner goes from the cell's coordinates to the stage's and then to this window's, so the
    // card follows the cell even when the list is scrolled.
    const { x, y } = this.globalToLocal(corner.x, corner.y);
    MaterialTip.ins.show(this.boxTip.pos(x, y), id);
  }

  private hideTip(): void {
    MaterialTip.ins.hide();
  }
}
