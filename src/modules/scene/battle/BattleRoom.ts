import { MissedRewards } from '#clientCore/notice/MissedRewards';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { FinishResult, FinishType } from '#rules/scene';
import { AnimationControl } from '../animation/AnimationControl';
import { MapScene } from '../map/MapScene';
import { CampEnum } from '../unit/enums';
import { BattleConfig } from './BattleConfig';
import { BattleConstant } from './BattleConstant';
import { BattleManager } from './BattleManager';
import { BattleSCommand, isLost } from './BattleSCommand';
import { PrayBehavior } from './PrayBehavior';
import { RetryQuestion } from './RetryQuestion';
import { WaveReplay } from './WaveReplay';

const LONGEST_PAUSE = 10000;
/** The wave in which the guide teaches prayers. */
export const PRAYER_LESSON = 2;
const BETWEEN_WAVES = { curRound: 0, actIdx: 0, team: 0, showMagic: 0 };

const server = BattleSCommand.ins;

/** A wave that is `waiting` has its actions, but does not start until the player casts a prayer. */
type Phase = 'closed' | 'loading' | 'waiting' | 'playing' | 'finishing';

/** Replays the waves of a battle, one action at a time, and sends the player's orders to the server. */
export class BattleRoom {
  private phase: Phase = 'closed';
  /** The current wave; undefined between waves. A reply is ignored if its wave is no longer the current one. */
  private wave?: WaveReplay;
  private fightWave = 0;
  /** Whether a request is pending that may change the next actions. */
  private isPause = false;
  /** Whether an action is being shown. */
  private fighting = false;
  /** Whether the battle has had its last result. */
  private isOver = false;
  /** Resolves when the last order of the player, or the loading of a wave, is done. The next one starts only then. */
  private orders: Promise<unknown> = Promise.resolve();
  /** Resolves when the last request to finish is done. The next one starts only then. */
  private finishes: Promise<unknown> = Promise.resolve();
  private readonly prayers = new PrayBehavior();
  private readonly question = new RetryQuestion();

  constructor() {
    EventManager.on(BattleConstant.ONE_ATTACK_END, this, this.onAttackEnd);
    EventManager.on('battle_unfrozen', this, this.next);
  }

  /** Loads and starts the next wave. */
  enter(): void {
    const wave = new WaveReplay();
    this.wave = wave;
    this.phase = 'loading';
    void this.runInOrder(() => this.load(wave));
  }

  dispose(): void {
    this.isOver = true;
    this.exit();
    EventManager.offAllCaller(this);
    this.prayers.dispose();
  }

  // ---- the player's orders

  /** Whether the player's side has a turn left in this wave. */
  get canPray(): boolean {
    return this.isRunning && Boolean(this.wave?.caculPray());
  }

  /** Orders a prayer. Returns whether it will be cast. */
  useSkill(skillId: number): Promise<boolean> {
    const { wave } = this;
    return this.runInOrder(async () => {
      const place = wave?.caculPray();
      if (!wave || !place || wave !== this.wave) return false;
      const isCast = await this.paused(async () => {
        const actions = await server.useSkill(skillId, place.turn).catch(async (error) => {
          if (!isLost(error)) throw error;
          // The reply is lost. The server's current version of the wave shows whether the prayer is in it.
          return (await server.battleResult()).slice(place.from);
        });
        wave.combBattleResults(place.from, actions);
        return actions.some((action) => action.isMagic && action.skillId === skillId);
      });
      if (isCast) this.start();
      return isCast;
    });
  }

  switchAuto(): Promise<unknown> {
    return this.runInOrder(() =>
      this.paused(async () => {
        const wave = this.isRunning ? this.wave : undefined;
        const from = wave?.taken ?? 0;
        const isOn = !BattleConfig.autoFight;
        const actions = await server.autoAttack(isOn, wave?.moment ?? BETWEEN_WAVES);
        wave?.combBattleResults(from, actions);
        if (!this.isOver) BattleConfig.autoFight = isOn;
        return true;
      }),
    );
  }

  jumpBattle(): void {
    if (this.wave) this.finish(FinishType.JUMP);
  }

  leave(): void {
    this.finish(FinishType.BACK);
  }

  /** Starts a wave that was waiting for a prayer. */
  start(): void {
    if (this.phase !== 'waiting') return;
    this.phase = 'playing';
    this.next();
  }

  // ---- one wave

  private get isRunning(): boolean {
    return this.phase === 'playing' || this.phase === 'waiting';
  }

  private async load(wave: WaveReplay): Promise<void> {
    const enemies = await this.requestUntilDone(wave, () => server.getEnemyRole());
    if (!enemies) return;
    const figures = MapScene.ins.addWaves(CampEnum.MONSTER, enemies);
    EventManager.event(BattleConstant.UPDATE_WAVE, ++this.fightWave);
    EventManager.event(BattleConstant.UPDATE_BOUT, wave.round);

    const actions = await this.requestUntilDone(wave, () => server.battleResult());
    if (!actions) return;
    BattleManager.preloadEffects(actions);
    await figures;
    if (wave !== this.wave) return;
    wave.combBattleResults(0, actions);
    this.phase = 'waiting';
    if (this.fightWave !== PRAYER_LESSON || !guideExplainsWave()) this.start();
    EventManager.event('battle_real_start');
  }

  private next(): void {
    const { wave } = this;
    while (wave && this.phase === 'playing' && !this.mustWait) {
      const action = wave.take();
      if (action) {
        EventManager.event(BattleConstant.UPDATE_PRAY_CD, [action.magicCool]);
        EventManager.event(BattleConstant.UPDATE_BOUT, wave.round);
        this.fighting = this.show(action);
      } else {
        this.phase = 'finishing';
        this.finish(FinishType.OVER);
      }
    }
  }

  private get mustWait(): boolean {
    return this.isPause || this.fighting || AnimationControl.ins.freeze.held;
  }

  /** Shows an action. Returns whether it has an animation to wait for. */
  private show(action: pb.attack_result): boolean {
    if (action.isMagic) {
      this.prayers.startAttack(action);
      return true;
    }
    const actor = BattleManager.fighterAt(action.team, action.roleIdx);
    if (!actor || actor.checkDie()) return false;
    actor.buffs.processSelfBuffs(action.curBuff);
    if (actor.checkDie() || action.skillId === 0) return false;
    actor.startAttack(action);
    return true;
  }

  private onAttackEnd(): void {
    this.fighting = false;
    this.next();
  }

  private exit(): void {
    this.phase = 'closed';
    this.wave = undefined;
    this.question.withdraw();
    this.recover();
  }

  // ---- waiting for the server

  private runInOrder<Result>(work: () => Promise<Result>): Promise<Result | false> {
    const done = this.orders.then<Result | false>(() => (this.isOver ? false : work()));
    this.orders = done.catch(() => {});
    return done;
  }

  /**
   * Starts no new action until the server has replied, or until `LONGEST_PAUSE` has passed. Returns false if the
   * request fails; the player has already seen the reason.
   */
  private async paused(order: () => Promise<boolean>): Promise<boolean> {
    this.isPause = true;
    timer.once(LONGEST_PAUSE, this, this.delayRecover);
    const isDone = await order().catch(() => false);
    this.recover();
    return isDone;
  }

  private recover(): void {
    timer.clear(this, this.delayRecover);
    this.isPause = false;
    this.next();
  }

  private delayRecover(): void {
    console.warn('recover: ', '战斗房间在规定时间内未执行恢复，自动恢复~');
    this.recover();
  }

  /**
   * Repeats a request without which the wave cannot go on. Returns null if the wave has ended or the player gives up.
   */
  private async requestUntilDone<Reply>(
    wave: WaveReplay,
    request: () => Promise<Reply>,
  ): Promise<Reply | null> {
    while (wave === this.wave) {
      const reply = await request().catch(() => null);
      if (wave !== this.wave) break;
      if (reply) return reply;
      const wantsRetry = await this.question.ask();
      if (!wantsRetry && wave === this.wave) this.giveUp();
    }
    return null;
  }

  /** Leaves the battle without waiting for a reply. */
  private giveUp(): void {
    server.battleFinish(FinishType.BACK).catch(() => {});
    this.tellResult(new pb.sc_battle_finish({ result: FinishResult.LEFT }));
  }

  private finish(type: number): void {
    const { wave } = this;
    const request = () => server.battleFinish(type);
    this.finishes = this.finishes.then(async () => {
      // A request to leave counts even if the wave has changed. All others are only for their own wave.
      if (this.isOver || (type !== FinishType.BACK && wave !== this.wave)) return;
      const reply = await (type === FinishType.OVER
        ? this.requestUntilDone(wave!, request)
        : request().catch(() => null));
      if (reply) this.tellResult(reply);
    });
  }

  private tellResult(finish: pb.sc_battle_finish): void {
    if (this.isOver) return;
    this.isOver = [FinishResult.LOST, FinishResult.CLEARED].some((last) => last === finish.result);
    this.exit();
    MissedRewards.markShown(finish.awardInfo.map(({ itemId }) => itemId));
    EventManager.event(BattleConstant.FIGHT_FINISH, finish);
  }
}

/** Whether the guide is waiting for a wave to begin, to explain it. */
export const guideExplainsWave = (): boolean =>
  guide.isRunning() && guide.currentStep().showMaskBehavior === 'waitFightWare';
