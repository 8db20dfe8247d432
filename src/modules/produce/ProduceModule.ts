import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { STAR_DUST } from '#rules/item';
import { ProduceModuleUI } from '#ui/produce/ProduceModuleUI';
import { type Card, showFlower, showSelection, showWorkshop } from './cards';
import { ProduceConstant } from './ProduceConstant';
import { FlowerProducePanel } from './panel/FlowerProducePanel';
import { FlowerUpgradePanel } from './panel/FlowerUpgradePanel';
import { LeisurePanel } from './panel/LeisurePanel';
import { ProducePanel } from './panel/ProducePanel';
import { UPGRADE_SUCC, UpgradePanel } from './panel/UpgradePanel';
import { nextLevel, ownWorkshop } from './workshops';

const [FLOWERS, WORKSHOPS] = [0, 1];
const SOLD_AS_WORKSHOP = 2;
const CARDS_A_PAGE = 4;
const CURRENCIES = [
  STAR_DUST,
  MoneyManager.FAIRY_BEAN_MONEY_ID,
  MoneyManager.LEAF_MONEY_ID,
  MoneyManager.SPIRIT_BEAN_MONEY_ID,
];
/** The warehouse's picture changes at each of these shares of its room, so that it looks fuller. */
const FILLINGS = [0.01, 0.4, 0.9];
/** During this guide no level panel opens, as it would cover the cards that the guide explains. */
const GUIDE_WITHOUT_LEVELS = 14;
/** The number of frames until cards and panels have their final places, so that the guide can point at them. */
const SETTLING_FRAMES = 2;

const { isFlower } = SeedFlowerRelateConf;

/**
 * The overview of the flowers and workshops in the home. The list of cards contains the item ids of the flower kinds or
 * the workshops.
 */
export class ProduceModule extends viewOf(ProduceModuleUI) {
  private flowers: pb.FlowerInfo[] = [];
  private selectedId = 0;
  private readonly flowerPanel = new FlowerProducePanel();
  private readonly queuePanel = new ProducePanel();
  private readonly recipePanel = new LeisurePanel();
  private currentPanel?: FlowerProducePanel | ProducePanel | LeisurePanel;

  private readonly tabs = this.bindTabs([this.tab1, this.tab2], this.showTab);
  private readonly cards = this.bindList(this.list, {
    render: (card, id: number) => this.showCard(card, id),
    taps: {
      btnPlace: (id, card) => this.choose(id, card) && this.putOnMap(id),
      btnGet: (id, card) => this.choose(id, card) && this.getSeeds(id),
      btnBuy: (id, card) => this.choose(id, card) && this.buy(id),
      btnInfo: (id, card) => this.choose(id, card) && this.showLevels(id),
      btnLv: (id, card) => this.choose(id, card) && this.showLevels(id),
    },
    onTap: this.choose,
    isDeliberate: true,
  });

  /** `itemId` is the flower kind or the workshop to show first. */
  override init(itemId = 0): void {
    this.selectedId = itemId;
    this.addPreLoad(this.loadFlowerInfo());
    this.addPreLoad(xls.load('shop'));
    // Only upgrades need the energy in the player's orbs, so the screen does not wait for them.
    void BuildQueueManager.ready();
  }

  override isAt(itemId = 0): boolean {
    return itemId === 0 || itemId === this.selectedId;
  }

  override onPreloadOver(): void {
    this.cards.hScrollBar!.touchScrollEnable = !guide.isRunning();
    this.tabs.select(workshopIds().includes(this.selectedId) ? WORKSHOPS : FLOWERS);
    this.updateWareNum();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnLeft, () => this.changePage(-1));
    this.onClick(this.btnRight, () => this.changePage(1));
    this.onClick(this.txGo, () => this.goShop());
    this.onClick(this.btnAllHarvest, this.allHarvest);
    this.onClick(this.mcWareHouse, () => ModuleManager.open('backpack.BackpackModule'));
    this.onEvent(globalEvent.PRODUCE_TIME_REFRESH, this.refreshProduceTime);
    this.onEvent(globalEvent.PRODUCE_GET_ALL_PRODUCTION_SUCC, this.allHarvestSucc);
    this.onEvent(globalEvent.HARVEST_ONE_FLOWER, this.harvestOneFlower);
    for (const change of Object.values(ProduceConstant)) this.onEvent(change, this.updateProInfo);
    guide.provideTargets(this, 'produceModule', (name) => this.pointSoonAt(name));
  }

  override popupOver(): void {
    guide.reportState('produceModuleOpen');
    UIManager.setMoneyIds(CURRENCIES);
    UIManager.showCoinBox(this);
  }

  override destroy(): void {
    super.destroy();
    guide.reportAction('clickProduceCloseBtn');
  }

  // ---- loading and drawing

  private async loadFlowerInfo(): Promise<void> {
    const { flowers } = await net.sendAndWait(new pb.cs_get_flower_exp_info());
    this.flowers = flowers;
  }

  private flowerOf(id: number): pb.FlowerInfo {
    return this.flowers.find(({ flowerId }) => flowerId === id)!;
  }

  private showTab(tab: number): void {
    const ids = tab === FLOWERS ? this.flowers.map(({ flowerId }) => flowerId) : workshopIds();
    if (!ids.includes(this.selectedId)) this.selectedId = ids[0] ?? 0;
    this.cards.array = ids;
    this.cards.scrollTo(ids.indexOf(this.selectedId));
    this.btnLeft.visible = this.btnRight.visible = ids.length > CARDS_A_PAGE;
    this.boxDesc.visible = ids.length === 0;
    this.txDesc.text = `您还没有${tab === FLOWERS ? '花种' : '精灵小屋'}哦，快去商场购买吧~`;
    this.showProduceInfo();
    if (this.displayed) guide.reportAction('clickProduceModuleTab');
  }

  private showCard(card: Card, id: number): void {
    showSelection(card, id === this.selectedId);
    if (isFlower(id)) showFlower(card, this.flowerOf(id));
    else showWorkshop(card, id);
  }

  private showProduceInfo(): void {
    const id = this.selectedId;
    if (id === 0) {
      this.currentPanel?.closeMod();
      this.currentPanel = undefined;
    } else if (isFlower(id)) {
      this.currentPanel = this.flowerPanel;
      void this.showPanel(this.boxPanel, this.flowerPanel, this.flowerOf(id));
    } else {
      this.currentPanel = ownWorkshop(id)?.produceTotalNum ? this.queuePanel : this.recipePanel;
      void this.showPanel(this.boxPanel, this.currentPanel, id);
    }
  }

  private updateProInfo(): void {
    this.cards.refresh();
    this.showProduceInfo();
    this.updateWareNum();
  }

  private refreshProduceTime(): void {
    this.cards.refresh();
    this.currentPanel?.updateFrame();
  }

  private updateWareNum(): void {
    const share = MaterialBagManager.stored / LocalInfo.pkgSize;
    this.mcWareHouse.skin = `produce/btn_cangku_${FILLINGS.filter((from) => share >= from).length}.png`;
  }

  private changePage(direction: number): void {
    const { startIndex, length } = this.cards;
    this.cards.tweenTo(Math.max(0, Math.min(startIndex + direction * CARDS_A_PAGE, length - CARDS_A_PAGE)));
  }

  // ---- cards

  /** Selects a card. Returns false if it is still locked. */
  private choose(id: number, card: Card): boolean {
    if (card.boxLock.visible) {
      alert.showFWords('还未解锁！');
      return false;
    }
    this.selectedId = id;
    this.updateProInfo();
    guide.reportAction('selectBuildOrSeed');
    return true;
  }

  private putOnMap(id: number): void {
    const item = ownWorkshop(id) ?? MapItemInfo.createMapItemInfoByID(id);
    const editor = MapEditorManager.getInstance();
    this.destroy();
    editor.markReturnModule({ mod: 'produce.ProduceModule', data: id });
    editor.showUI(item.type, 'produce');
    editor.showOperateMapItem(item);
    // The timer belongs to the guide, as this screen's own timers end when it closes.
    timer.frameOnce(SETTLING_FRAMES, guide, guide.reportAction, ['clickPlaceBtn']);
  }

  private getSeeds(flowerId: number): void {
    this.goShop(SeedFlowerRelateConf.getRelateID(flowerId)!);
    guide.reportAction('clickProduceGetIcon');
  }

  private goShop(seedId?: number): void {
    this.destroy();
    void ModuleManager.open('shop.ShopModule', seedId);
  }

  /**
   * Buys a workshop, which moves up to the owned ones in the list. If the screen has closed, shows the workshop as a
   * reward.
   */
  private async buy(id: number): Promise<void> {
    const { addItems } = await net.sendAndWait(new pb.cs_shop_buy_item({ id, num: 1 }));
    if (this.closed) alert.showReward(GoodsInfo.createArray(addItems));
    if (this.closed || this.tabs.index !== WORKSHOPS) return;
    this.cards.array = workshopIds();
    const place = this.cards.array.indexOf(this.selectedId);
    if (!this.cards.getCell(place)) this.cards.tweenTo(place);
    this.updateProInfo();
  }

  private async showLevels(id: number): Promise<void> {
    if (guide.currentStep().mainID === GUIDE_WITHOUT_LEVELS) return;
    // Until the reply to the last upgrade, the panel would offer the same level again.
    await this.wait(pendingSettled());
    const workshop = ownWorkshop(id);
    if (!workshop) DialogMgr.ins.openOver(this, new FlowerUpgradePanel(this.flowerOf(id)));
    else if (!nextLevel(workshop)) alert.showFWords(`${workshop.name}已满级了~`);
    else {
      const panel = new UpgradePanel(workshop);
      panel.on(UPGRADE_SUCC, this, () => !this.closed && this.updateProInfo());
      DialogMgr.ins.openOver(this, panel);
    }
  }

  // ---- harvests

  private allHarvest(): void {
    ignoreDoubleTap();
    EventManager.event(globalEvent.PRODUCE_GET_ALL_PRODUCTION);
    guide.reportAction('clickHarvestAll');
  }

  private harvestOneFlower(flowerId: number): void {
    for (const flower of this.flowers) if (flower.flowerId === flowerId) flower.exp++;
  }

  private async allHarvestSucc(): Promise<void> {
    this.updateProInfo();
    await this.wait(this.loadFlowerInfo());
    this.updateProInfo();
  }

  // ---- the guide

  /**
   * Highlights a part of a card or a panel for the guide, as soon as it has its final place. The guide finds the other
   * parts of the screen by their names.
   */
  private pointSoonAt(name: string): undefined {
    const inCard = (index: number, part: 'btnPlace' | 'btnGet' | 'ico') => () => {
      const cell = this.cards.getCell(index);
      return cell && { cell, guideRealTarget: cell[part] };
    };
    const targets: Record<string, (() => guide.GuideTarget) | undefined> = {
      btnPlace: inCard(0, 'btnPlace'),
      btnPlace2: inCard(1, 'btnPlace'),
      btnGetSeed0: inCard(1, 'btnGet'),
      btnGet: inCard(1, 'btnGet'),
      secondSeedImg: inCard(1, 'ico'),
      btnSpeedUp: () => (this.queuePanel.displayed ? this.queuePanel.btnSheepUp : null),
      btnProduce: () => (this.recipePanel.displayed ? this.recipePanel.btnPro : null),
    };
    const find = targets[name];
    if (find) timer.frameOnce(SETTLING_FRAMES, this, this.pointAt, [find]);
  }

  /** Highlights a target for the guide. Does nothing if the target's card or panel is not open. */
  private pointAt(find: () => guide.GuideTarget): void {
    const target = find();
    if (target) guide.highlight(target);
  }
}

/** Returns the ids of all workshops in the game, the player's own first. */
function workshopIds(): number[] {
  const goods = xls.get('shop').getValues();
  const ids = goods.filter(({ type }) => type === SOLD_AS_WORKSHOP).map(({ itemId }) => itemId);
  return [...ids.filter(ownWorkshop), ...ids.filter((id) => !ownWorkshop(id))];
}
