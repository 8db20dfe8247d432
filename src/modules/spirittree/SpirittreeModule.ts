import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { Hold } from '#clientCore/frame/Hold';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { PrizeShow } from '#clientCore/prize/PrizeShow';
import type { Draw } from '#clientCore/prize/prizes';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { LittleRechargManager, SHORTAGE } from '#clientCore/recharge/LittleRechargManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { POOL } from '#rules/prize';
import { CRYSTAL_POINT, crystalsOf, DEW, hasCrystal, isFull, SLOTS, WATERINGS } from '#rules/spirittree';
import { SpirittreeModuleUI } from '#ui/spirittree/SpirittreeModuleUI';
import { periodAt, topLevel } from './levels';
import { SpirittreeInfoPanel } from './SpirittreeInfoPanel';
import { SpirittreeUpgradePanel } from './SpirittreeUpgradePanel';
import { SpriteTreeFlower } from './SpriteTreeFlower';

const [ONCE, TEN_TIMES] = [0, 1];
const NEXT_CRYSTAL_MS = 100;
const REVEAL_AFTER_MS = 1000;
const ASK_AGAIN_MS = 10_000;
const GUIDE_AT_PICKING = [14, 5] as const;

interface Growth {
  crystalpos: number;
  excesstime: number;
}

/** The spirit tree. Its crystals grow with time, or when watered with dew. Each contains a prize. */
export class SpirittreeModule extends viewOf(SpirittreeModuleUI) {
  private readonly prizes = new PrizeShow(this, POOL.TREE, [DEW, MoneyManager.LEAF_MONEY_ID]);
  private readonly upgradePanel = new SpirittreeUpgradePanel();
  private readonly infoPanel = new SpirittreeInfoPanel();
  private readonly inputLock = new Hold((isLocked) => (this.mouseEnabled = !isLocked));
  private crystals: SpriteTreeFlower[] = [];
  private crystalMask = 0;
  /** The time when the next crystal has grown, in seconds by the server's clock; 0 while nothing grows. */
  private nextCrystalAt = 0;
  private freeCount = 0;

  override init(): void {
    this.addPreLoad(this.prizes.load());
    this.addPreLoad(BuildQueueManager.ready());
    this.addPreLoad(this.fetchTree());
    this.addPreLoad(this.makeCrystals());
  }

  override onPreloadOver(): void {
    this.showCrystals();
    this.showTime();
    this.showLevel();
    this.showWatering();
  }

  override addEventListeners(): void {
    // `void`, as returning the promise would dim the crystal like a button until the reply.
    for (const [index, { slot }] of this.crystals.entries())
      this.onClick(slot, () => void this.locked(this.collect(index)));
    this.onClick(this.btnOnekey, () => this.locked(this.collectAll()));
    this.onClick(this.btnOne, () => this.locked(this.water(ONCE)));
    this.onDeliberateClick(this.btnTen, () => this.locked(this.water(TEN_TIMES)));
    this.onClick(this.btnUpgrade, this.openUpgrade);
    this.onClick(this.btnInfo, () => DialogMgr.ins.openOver(this, this.infoPanel));
    this.onClick(this.btnReward, this.preview);
    this.onClick(this.btnTips, () => (this.boxTips.visible = true));
    this.onClick(this.boxTips, () => (this.boxTips.visible = false));
    this.onClick(this.btnClose, this.leave);
    this.onEvent(globalEvent.TREE_LEVEL_CHANGE, this.onUpgradeBack);
    guide.provideTargets(this, 'spiritTreeModule', (name) =>
      name === 'showOneFlower' ? this.lastCrystal() : undefined,
    );
  }

  override popupOver(): void {
    this.prizes.showMoney();
    if (guide.currentStep().showMaskBehavior !== 'spiritTreeModuleOpen') return;
    if (this.crystalMask !== 0) {
      GuideMainManager.instance.skipStep(...GUIDE_AT_PICKING);
      GuideMainManager.instance.startGuide();
    }
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
  }

  // ---- loading and drawing

  private async fetchTree(silent = false): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_spirit_tree_info(), silent);
    this.freeCount = reply.isFreeFirst;
    this.keep(reply);
  }

  /** Loads the tree again, as its crystals may have changed without a reply. */
  private async catchUp(): Promise<void> {
    await this.wait(this.fetchTree(true));
    this.showCrystals();
    this.showTime();
    this.showWatering();
    void RedPoint.reqRedPointRefresh(CRYSTAL_POINT);
  }

  /** Returns the reply to a watering or a pick. If the request fails, the tree is loaded again. */
  private reloadOnFailure<Reply>(request: Promise<Reply>): Promise<Reply> {
    request.catch(() => this.catchUp());
    return request;
  }

  private keep({ crystalpos, excesstime }: Growth): void {
    this.crystalMask = crystalpos;
    this.nextCrystalAt = excesstime > 0 ? serverTime() + excesstime : 0;
  }

  private async makeCrystals(): Promise<void> {
    const templet = await SkeletonTemplate.load('res/animate/spirittree/tree.sk');
    this.crystals = SLOTS.map((slot) => new SpriteTreeFlower(this[`ball${slot}` as 'ball0'], templet));
  }

  private lastCrystal(): Sprite | null {
    const index = crystalsOf(this.crystalMask).at(-1);
    return index === undefined ? null : this.crystals[index].slot;
  }

  /** The crystals whose picture does not match the server's state. */
  private changedCrystals(): SpriteTreeFlower[] {
    return this.crystals.filter(({ isRipe }, index) => isRipe !== hasCrystal(this.crystalMask, index));
  }

  private showCrystals(): void {
    for (const crystal of this.changedCrystals()) crystal.show(!crystal.isRipe);
  }

  /**
   * Animates the changes of the crystals. Picked crystals disappear all at once, and new ones appear from left to
   * right.
   */
  private async playCrystals(): Promise<void> {
    for (const crystal of this.changedCrystals()) if (crystal.isRipe) crystal.change(false);
    for (const crystal of this.changedCrystals().sort((one, other) => one.slot.x - other.slot.x)) {
      await this.pause(NEXT_CRYSTAL_MS);
      crystal.change(true);
    }
  }

  private showLevel(): void {
    this.txtLevel.text = LocalInfo.treeLv;
    this.btnUpgrade.disabled = LocalInfo.treeLv >= topLevel();
  }

  private showWatering(): void {
    this.btnOne.isDeliberate = this.freeCount === 0;
    this.btnOne.skin = this.freeCount > 0 ? 'spirittree/btn_water_free.png' : 'spirittree/btn_water1.png';
  }

  private showTime(): void {
    this.boxTime.visible = this.nextCrystalAt > 0 && !isFull(this.crystalMask);
    this.stopCountDown(this.txtTime);
    if (!this.boxTime.visible) return;
    this.countDown(this.txtTime, this.nextCrystalAt, { done: this.askForGrowth });
    if (this.nextCrystalAt <= serverTime()) this.askAgainLater();
  }

  // ---- growing

  private async askForGrowth(): Promise<void> {
    const reply = await this.wait(net.sendAndWait(new pb.cs_add_spirit_tree_energy()).catch(() => null));
    if (reply) {
      this.keep(reply);
      this.showCrystals();
      this.showTime();
    }
    if (!reply?.excesstime && !isFull(this.crystalMask)) this.askAgainLater();
  }

  private askAgainLater(): void {
    timer.once(ASK_AGAIN_MS, this, this.askForGrowth);
  }

  private async water(flag: number): Promise<void> {
    if (flag === ONCE) guide.reportAction('clickSpiritTreeOneIcon');
    const isFree = flag === ONCE && this.freeCount > 0;
    const lacking = WATERINGS[flag].dew - ItemsInfo.getItemNum(DEW);
    if (lacking > 0 && !isFree && !guide.isRunning()) {
      return LittleRechargManager.instacne.handleShortage(SHORTAGE.DEW, () =>
        alert.alertQuickBuy(DEW, lacking, true),
      );
    }
    const request = new pb.cs_water_spirit_tree({ flag });
    const { crystalpos } = await this.wait(this.reloadOnFailure(net.sendAndWait(request)));
    this.crystalMask = crystalpos;
    if (isFree) this.freeCount--;
    this.showWatering();
    this.showTime();
    await this.playCrystals();
    guide.reportState('waitFlowerRewardBack');
  }

  private openUpgrade(): void {
    DialogMgr.ins.openOver(this, this.upgradePanel);
    this.upgradePanel.setLvInfo();
  }

  /**
   * Updates the tree after an upgrade. Crystals grow faster at the new level, so the remaining time is never longer
   * than a crystal takes there.
   */
  private onUpgradeBack(): void {
    this.nextCrystalAt = Math.min(this.nextCrystalAt, serverTime() + periodAt(LocalInfo.treeLv));
    this.showTime();
    this.showLevel();
  }

  // ---- picking

  private async collect(index: number): Promise<void> {
    const request = new pb.cs_collect_flower_god_crystal({ crystalpos: index + 1 });
    const reply = await this.reloadOnFailure(net.sendAndWait(request));
    await this.harvest(reply, [reply.godTree!]);
  }

  private async collectAll(): Promise<void> {
    if (this.crystalMask === 0) return alert.showFWords('神树上没有花神结晶可收取');
    const reply = await this.reloadOnFailure(net.sendAndWait(new pb.cs_collect_all_flower_god_crystal()));
    await this.harvest(reply, reply.godTree);
  }

  private async harvest(growth: Growth, draws: readonly Draw[]): Promise<void> {
    void RedPoint.reqRedPointRefresh(CRYSTAL_POINT);
    // The prizes are shown even if the screen has closed meanwhile.
    if (!this.closed) {
      this.keep(growth);
      this.showTime();
      await Promise.allSettled([this.playCrystals(), this.pause(REVEAL_AFTER_MS)]);
    }
    guide.reportAction('clickOneFlowerGetReward');
    await this.prizes.reveal(draws);
  }

  /** Blocks all taps until the work has ended, so that nothing is paid twice and no prize covers another. */
  private async locked(work: Promise<void>): Promise<void> {
    this.inputLock.take(work);
    await work.finally(() => this.inputLock.release(work));
  }

  /** Waits by drawn frames, as the crystals' animations do. */
  private pause(ms: number): Promise<void> {
    return this.wait(Tween.run({}, {}, ms));
  }

  /** Shows the possible prizes. The tap also lets the guide go on, if the guide is explaining them. */
  private preview(): Promise<void> {
    guide.reportAction('clickBlank');
    return this.prizes.preview();
  }

  private leave(): void {
    guide.reportAction('clickCloseSpiritTreeModule');
    this.destroy();
  }
}
