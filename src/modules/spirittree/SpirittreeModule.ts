import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/frame/UIManager';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { CRYSTAL_POINT, crystalsOf, DEW, hasCrystal, isFull, WATERINGS } from '#rules/spiritTree';
import { SpirittreeModuleUI } from '#ui/spirittree/SpirittreeModuleUI';
import { topLevel } from './levels';
import { isNewClothing, parseReward, poolOfTree, type RewardInfo } from './prizes';
import { SpirittreeInfoPanel } from './SpirittreeInfoPanel';
import { SpirittreeOncePanel } from './SpirittreeOncePanel';
import { SpirittreeTenPanel } from './SpirittreeTenPanel';
import { SpirittreeUpgradePanel } from './SpirittreeUpgradePanel';
import { SpriteTreeFlower } from './SpriteTreeFlower';

const SLOT_X = [132, 420, 653, 841, 1022, 183, 471, 704, 892, 1073, 223, 486, 719, 907, 1088];
const SLOT_Y = [200, 185, 234, 208, 274, 324, 309, 358, 332, 398, 107, 67, 116, 90, 156];
const [ONCE, TEN_TIMES] = [0, 1];
const REVEAL_AFTER_MS = 1000;
const ASK_AGAIN_MS = 10_000;
const DEW_OFFER = 2;
const OFFERS_FROM_LEVEL = 15;
const GUIDE_AT_PICKING = [14, 5] as const;

interface Growth {
  crystalpos: number;
  excesstime: number;
}

function offerDew(lacking: number): Promise<void> {
  const offers = LittleRechargManager.instacne;
  return LocalInfo.userLv >= OFFERS_FROM_LEVEL && offers.checkCanShow(DEW_OFFER)
    ? offers.activeWindowById(DEW_OFFER)
    : alert.alertQuickBuy(DEW, lacking, true);
}

export class SpirittreeModule extends viewOf(SpirittreeModuleUI) {
  private readonly crystals = SLOT_X.map((x, slot) => new SpriteTreeFlower(x, SLOT_Y[slot]));
  private crystalMask = 0;
  private nextCrystalAt = 0;
  private freeCount = 0;
  /** A watering or a picking is under way: one at a time, so that no prize covers another. */
  private isBusy = false;

  override init(): void {
    super.init();
    this.addPreLoad(xls.load('godTree'));
    this.addPreLoad(BuildQueueManager.ready());
    this.addPreLoad(this.fetchTree());
  }

  override onPreloadOver(): void {
    for (const crystal of this.crystals) this.boxCrystals.addChild(crystal);
    this.redraw();
  }

  override addEventListeners(): void {
    for (const [slot, crystal] of this.crystals.entries())
      this.onClick(crystal, () => this.alone(() => this.collect(slot)));
    this.onClick(this.btnOnekey, () => this.alone(() => this.collectAll()));
    this.onClick(this.btnOne, () => this.alone(() => this.water(ONCE)));
    this.onClick(this.btnTen, () => this.alone(() => this.water(TEN_TIMES)));
    this.onClick(this.btnUpgrade, this.openUpgrade);
    this.onClick(this.btnInfo, () => DialogMgr.ins.openOver(this, new SpirittreeInfoPanel()));
    this.onClick(this.btnReward, this.onOpenPreview);
    this.onClick(this.btnClose, this.leave);
    this.onEvent(globalEvent.TREE_LEVEL_CHANGE, this.onUpgradeBack);
    guide.answer(this, 'spiritTreeModule', (name) =>
      name === 'showOneFlower' ? this.crystals[crystalsOf(this.crystalMask).at(-1) ?? 0] : undefined,
    );
  }

  override popupOver(): void {
    this.showMoney();
    if (guide.currentStep().showMaskBehavior !== 'spiritTreeModuleOpen') return;
    if (this.crystalMask !== 0) {
      GuideMainManager.instance.skipStep(...GUIDE_AT_PICKING);
      GuideMainManager.instance.startGuide();
    }
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
  }

  private showMoney(): void {
    if (this.closed) return;
    UIManager.setMoneyIds([DEW, MoneyManager.LEAF_MONEY_ID]);
    UIManager.showCoinBox(this);
  }

  private async fetchTree(): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_spirit_tree_info());
    this.freeCount = reply.isFreeFirst;
    this.keep(reply);
  }

  private keep({ crystalpos, excesstime }: Growth): void {
    this.crystalMask = crystalpos;
    this.nextCrystalAt = serverTime() + excesstime;
  }

  private redraw(): void {
    for (const [slot, crystal] of this.crystals.entries())
      crystal.setRipe(hasCrystal(this.crystalMask, slot));
    this.txtLevel.text = `${LocalInfo.treeLv}`;
    this.btnUpgrade.disabled = LocalInfo.treeLv >= topLevel();
    this.txtFree.visible = this.freeCount > 0;
    this.boxTime.visible = !isFull(this.crystalMask);
    if (this.boxTime.visible) this.countDown(this.txtTime, this.nextCrystalAt, { done: this.askForGrowth });
    else this.stopCountDown(this.txtTime);
  }

  private async askForGrowth(): Promise<void> {
    const reply = await this.wait(net.sendAndWait(new pb.cs_add_spirit_tree_energy()).catch(() => null));
    if (reply) this.keep(reply);
    this.redraw();
    if (!reply) timer.once(ASK_AGAIN_MS, this, this.askForGrowth);
  }

  /** The new level may have shortened the wait. */
  private onUpgradeBack(): void {
    this.redraw();
    void this.askForGrowth();
  }

  private async alone(work: () => Promise<void>): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      await work();
    } finally {
      this.isBusy = false;
    }
  }

  private async water(flag: number): Promise<void> {
    if (flag === ONCE) guide.did('clickSpiritTreeOneIcon');
    const isFree = flag === ONCE && this.freeCount > 0;
    const lacking = WATERINGS[flag].dew - ItemsInfo.getItemNum(DEW);
    if (lacking > 0 && !isFree && !guide.isRunning()) {
      void offerDew(lacking);
      return;
    }
    const { crystalpos } = await this.wait(net.sendAndWait(new pb.cs_water_spirit_tree({ flag })));
    this.crystalMask = crystalpos;
    if (isFree) this.freeCount--;
    this.redraw();
    const grown = Promise.all(this.crystals.map((crystal) => crystal.settled));
    void this.wait(grown).then(() => guide.reached('waitFlowerRewardBack'));
  }

  private async collect(slot: number): Promise<void> {
    const reply = await this.wait(
      net.sendAndWait(new pb.cs_collect_flower_god_crystal({ crystalpos: slot + 1 })),
    );
    await this.reveal(reply, [reply.godTree!]);
  }

  private async collectAll(): Promise<void> {
    if (this.crystalMask === 0) return alert.showFWords('神树上没有花神结晶可收取');
    const reply = await this.wait(net.sendAndWait(new pb.cs_collect_all_flower_god_crystal()));
    await this.reveal(reply, reply.godTree);
  }

  private async reveal(growth: Growth, draws: pb.GodTree[]): Promise<void> {
    this.keep(growth);
    this.redraw();
    void RedPoint.reqRedPointRefresh(CRYSTAL_POINT);
    await this.wait(new Promise<void>((resolve) => timer.once(REVEAL_AFTER_MS, this, () => resolve())));
    guide.did('clickOneFlowerGetReward');
    const prizes = draws.flatMap((each) => parseReward(each) ?? []);
    if (prizes.length === 1) void this.showOne(prizes[0]);
    if (prizes.length <= 1) return;
    const grid = new SpirittreeTenPanel();
    DialogMgr.ins.openOver(this, grid);
    void grid.showReward(prizes, (prize) => this.showOne(prize));
  }

  private showOne(prize: RewardInfo): Promise<void> {
    if (isNewClothing(prize) && !guide.isRunning()) return alert.showDrawClothReward(prize.reward.id);
    const card = new SpirittreeOncePanel();
    DialogMgr.ins.openOver(this, card);
    return card.showReward(prize);
  }

  private openUpgrade(): void {
    const panel = new SpirittreeUpgradePanel();
    DialogMgr.ins.openOver(this, panel);
    panel.setLvInfo();
  }

  private async onOpenPreview(): Promise<void> {
    const preview = await this.wait(ModuleManager.open('rewardDetail.RewardDetailModule', poolOfTree()));
    UIManager.releaseCoinBox(this);
    preview.once(Events.CLOSE, this, this.showMoney);
  }

  private leave(): void {
    guide.did('clickCloseSpiritTreeModule');
    this.destroy();
  }
}
