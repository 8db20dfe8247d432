/*
 * Shows the state of a battle and passes the player's wishes to the room. Counters, prayer points
 * and cooldowns arrive as events, while auto, skip and prayers go to the room's methods. After
 * construction, initView picks the visible controls, shows the starting points and requests the
 * prayers, whose buttons appear once the answer is there. The lesson hears of each wave and of the
 * first prayer, in either order. disableAll ends the interaction, and closing the view runs it
 * too.
 */
import * as alert from '#clientCore/alert/alert';
import type { SmallAlert } from '#clientCore/alert/SmallAlert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import type { BattleStage } from '#clientCore/scene/battleStages';
import { ignoreDoubleTap } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import type { pb } from '#pb';
import { BATTLE_KIND } from '#rules/scene';
import { ANIMA_WIDTH, FightModuleUI } from '#ui/fight/FightModuleUI';
import { AnimationControl } from '../../animation/AnimationControl';
import { BattleConfig } from '../BattleConfig';
import { BattleConstant } from '../BattleConstant';
import { BattleManager } from '../BattleManager';
import type { BattleRoom } from '../BattleRoom';
import { BattleSCommand } from '../BattleSCommand';
import { BattleLesson } from './BattleLesson';
import { PrayItem } from './PrayItem';
import { SettingUI } from './SettingUI';

const PRAY_SLOTS = { xs: [18, 149, 277], y: 561 };
/** Seconds until a battle may be skipped. */
const SKIP_WAIT = 5;
const GUIDES_BATTLE = 18;
/** The x of the round counter if there is no wave counter beside it. */
const LONE_BOUT_X = 710;
const DEGREES_A_FRAME = 3;

const span = (colour: string, text: string | number) => `<span style="color:${colour}">${text}</span>`;
/**
 * For wave 2 of 3 this gives `2` in one colour and `/3波` in the other.
 */
const counter = (now: number, most: number, unit: string) =>
  span('#ff1212', now) + span('#805329', `/${most}${unit}`);

/**
 * The interface of a battle: its counters, the prayers and their points, and the buttons for speed, auto, skip and
 * pause.
 */
export class FightUI extends viewOf(FightModuleUI) {
  private readonly prays = new Map<number, PrayItem>();
  private readonly lesson: BattleLesson;
  private readonly setting: SettingUI;
  /**
   * The x from the layout. fitStage adds the offset to this value and not to the current x, so
   * repeated calls do not make the box drift.
   */
  private readonly centre = this.centerBox.x;
  private skipQuestion?: SmallAlert;
  private anima = 0;
  private jumpTime = 0;

  constructor(
    private readonly room: BattleRoom,
    private readonly battle: BattleStage,
  ) {
    super();
    this.lesson = new BattleLesson(room);
    this.setting = new SettingUI(() => room.leave());
  }

  /**
   * The view moves left by the offset and the centre box moves right by the same amount, so the
   * two shifts cancel out for that box.
   */
  override fitStage(): void {
    this.size(stage.width, stage.height).x = -LayerManager.OFFSET;
    this.centerBox.x = this.centre + LayerManager.OFFSET;
  }

  override addEventListeners(): void {
    this.onClick(this.btnRate, this.onRate);
    this.onClick(this.btnAuto, this.onAuto);
    this.onClick(this.btnJump, this.onJumpBattle);
    this.onClick(this.btnPause, () => DialogMgr.ins.openOver(this, this.setting));
    this.onEvent(BattleConstant.UPDATE_WAVE, this.updateWave);
    this.onEvent(BattleConstant.UPDATE_BOUT, this.updateBout);
    this.onEvent(BattleConstant.UPDATE_ANIMA, this.updateAnima);
    this.onEvent(BattleConstant.UPDATE_PRAY_CD, this.updatePrayCd);
  }

  initView(anima: number): void {
    const isGuided = guide.isRunning() && guide.currentStep().mainID === GUIDES_BATTLE;
    this.btnAuto.visible = this.imgAuto.visible = !isGuided;
    this.showSkip(this.battle.canSkip && !isGuided);
    if (this.battle.kind === BATTLE_KIND.VAULT) {
      this.htmlWave.visible = false;
      this.htmlBout.x = LONE_BOUT_X;
    }
    this.showRate();
    this.updateAnima(anima);
    void this.crePrays();
  }

  /** Disables everything, as the battle has been decided. */
  disableAll(): void {
    this.mouseEnabled = false;
    this.setting.destroy();
    this.skipQuestion?.destroy();
    this.lesson.dispose();
  }

  protected override closeOver(): void {
    this.disableAll();
    this.setting.dispose();
  }

  // ---- counters

  private updateWave(wave: number): void {
    this.htmlWave.innerHTML = counter(wave, this.battle.waves, '波');
    this.lesson.onWave(wave);
  }

  private updateBout(round: number): void {
    this.htmlBout.innerHTML = counter(round, this.battle.rounds, '回合');
  }

  /**
   * Half of maxReiki fills half of the bar. The value is kept because playSkill hands it to the
   * tapped prayer.
   */
  private updateAnima(anima: number): void {
    this.anima = anima;
    this.animaBar.visible = anima > 0;
    this.animaBar.width = (ANIMA_WIDTH * anima) / GlobalConfig.maxReiki;
  }

  // ---- speed and auto

  private onRate(): void {
    ignoreDoubleTap();
    BattleConfig.chooseNextRate();
    AnimationControl.ins.followSpeed();
    this.showRate();
  }

  private showRate(): void {
    this.imgRate.skin = `fight/x${BattleConfig.rate}.png`;
  }

  private async onAuto(): Promise<void> {
    await this.wait(this.room.switchAuto());
    // The button is drawn from BattleConfig.autoFight once the switch has finished, not from an
    // assumed toggle.
    this.btnAuto.skin = BattleConfig.autoFight ? 'fight/btn_autoOn.png' : 'fight/btn_auto.png';
    if (BattleConfig.autoFight) timer.frameLoop(1, this, this.rotate);
    else timer.clear(this, this.rotate);
  }

  private rotate(): void {
    this.btnAuto.rotation = (this.btnAuto.rotation + DEGREES_A_FRAME) % 360;
  }

  // ---- skipping

  private showSkip(isOffered: boolean): void {
    const mustWait = isOffered && !BattleManager.checkJumpBattle();
    this.btnJump.visible = isOffered;
    this.btnJump.disabled = this.spMask.visible = mustWait;
    if (mustWait) timer.loop(1000, this, this.updateTime);
  }

  private updateTime(): void {
    // The count rises before it is used, so the mask turns by 72 degrees a second: from -90 to -18
    // after the first, and to 270 after the fifth, when the button is enabled.
    this.spMask.startAngle = -90 + (360 * ++this.jumpTime) / SKIP_WAIT;
    if (this.jumpTime < SKIP_WAIT) return;
    timer.clear(this, this.updateTime);
    this.btnJump.disabled = this.spMask.visible = false;
  }

  private onJumpBattle(): void {
    const callBack = { funArr: [() => this.room.jumpBattle()] };
    // Kept so that disableAll can close the question; otherwise it would stay open after the
    // battle has been decided.
    this.skipQuestion = alert.showSmall('是否跳过本次战斗？', { callBack });
  }

  // ---- prayers

  private async crePrays(): Promise<void> {
    // A failed request counts as having no prayers, so the lesson is still told below.
    const ids = await this.wait(BattleSCommand.ins.getPrays().catch(() => []));
    for (const [slot, x] of PRAY_SLOTS.xs.entries()) {
      // Skips a zero or missing id but keeps its slot free: ids 0 and 7 put prayer 7 at x 149.
      if (!(ids[slot] > 0)) continue;
      // The callback refers to `item` before it is assigned, so PrayItem must not call it during
      // construction.
      const item = this.rightBox.addChild(new PrayItem(ids[slot], () => void this.playSkill(item)));
      item.pos(x, PRAY_SLOTS.y).name = `pray${slot}`;
      this.prays.set(item.id, item);
    }
    this.lesson.teach([...this.prays.values()][0]);
  }

  private updatePrayCd(cools: pb.skill_cool[]): void {
    for (const { skillId, round } of cools) this.prays.get(skillId)?.showCd(round);
  }

  private async playSkill(item: PrayItem): Promise<void> {
    if (!this.room.canPray) return;
    // If the item turns the tap down, nothing is sent to the room, but the event below still
    // fires, so that a waiting lesson can end.
    if (item.useSkill(this.anima)) {
      const isCast = await this.wait(this.room.useSkill(item.id));
      item.showCharged(isCast);
      // Without the event a waiting lesson keeps waiting, so the player can tap again.
      if (!isCast) return;
    }
    EventManager.event('fight_pray_skill_use');
  }
}
