/*
 * Shows an item that was just bought and, if the player wishes, passes it to the map editor for
 * placing. `show` stores the item and draws it, and the item's kind selects the row of `KINDS`
 * that gives the picture, the editor tab and the map record. `show` has to run before the
 * listeners are added, since `addEventListeners` reads the stored item and count.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { EditorTab } from '#clientCore/mapEditor/EditorTab';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { kindOf } from '#rules/item';
import { BuySuccPanelUI } from '#ui/shop/panel/BuySuccPanelUI';
import { CLOSE_BY_PUT } from './events';

interface Kind {
  tab: number;
  picture(id: number): string;
  /** The scale of the picture. The pictures of the kinds differ in size. */
  scale: number;
  record(id: number): MapItemInfo | undefined;
}

/**
 * A seed is pictured and placed as its flower, so both look-ups for seeds turn the seed's id into
 * the flower's first.
 */
const flowerOf = (seedId: number) => SeedFlowerRelateConf.getRelateID(seedId)!;

/**
 * The keys are the results of `kindOf`. Only items of these three kinds can be given to `show`, as
 * any other has no row here.
 */
const KINDS: Record<number, Kind> = {
  3: {
    tab: EditorTab.DECORATIONS,
    picture: ItemsInfo.getItemUIUrl,
    scale: 1,
    record: MapItemInfo.createMapItemInfoByID,
  },
  4: {
    tab: EditorTab.WORKSHOPS,
    picture: pathConfig.getBuildingPath,
    scale: 0.9,
    // The arrow function reads `instance` when a record is needed, not when this table is built.
    record: (id) => MapItemsInfoManager.instance.getBuildingInfoByID(id),
  },
  20: {
    tab: EditorTab.SEEDS,
    picture: (id) => pathConfig.getSeedIconPath(flowerOf(id)),
    scale: 1.5,
    record: (id) => MapItemInfo.createMapItemInfoByID(flowerOf(id)),
  },
};

/** Shows a purchase. If the player wants to place it now, hands it to the map editor. */
export class BuySuccPanel extends viewOf(BuySuccPanelUI) {
  private itemId = 0;
  private count = 0;

  show(itemId: number, count: number): void {
    this.itemId = itemId;
    this.count = count;
    this.mcRewardImg.skin = this.kind.picture(itemId);
    this.mcRewardImg.scale(this.kind.scale);
    this.txtName.text = ItemsInfo.getItemName(itemId);
  }

  override addEventListeners(): void {
    alert.showIfClosedUnread(this, [new GoodsInfo(this.itemId, this.count)]);
    this.onClick(this.btnBack, () => DialogMgr.ins.close(this));
    // The player has just confirmed the purchase with a button close to this one, and may tap once too often.
    this.btnPut.ignoresExtraTaps = true;
    this.onClick(this.btnPut, this.onPutClick);
  }

  override popupOver(): void {
    guide.reportState('shopBuySuccPanelShow');
  }

  private get kind(): Kind {
    return KINDS[kindOf(this.itemId)];
  }

  private onPutClick(): void {
    // On this return and the next one the dialog stays open, so the player can tap again later.
    if (!MapInfo.isSelfHome) {
      alert.showSmall('在自己的家园才能种植哦！');
      return;
    }
    // The record is fetched before the dialog closes, because without one there is nothing to give
    // to the editor.
    const record = this.kind.record(this.itemId);
    if (!record) {
      alert.showFWords('建筑还在送来的路上，请稍后再试');
      return;
    }
    DialogMgr.ins.close(this, false);
    const editor = MapEditorManager.getInstance();
    editor.showUI(this.kind.tab, 'produce');
    editor.showOperateMapItem(record);
    // `ShopModule` closes itself on this event. It is fired after the editor has received the
    // record.
    this.event(CLOSE_BY_PUT);
    guide.reportAction('clickShopPutBtn');
  }
}
