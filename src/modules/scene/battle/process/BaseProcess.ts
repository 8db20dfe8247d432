import { EventManager } from '#core/event/EventManager';
import { getBattleSound, getSkillEffect } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { AnimationFactory } from '../../animation/AnimationFactory';
import type { BoneRender } from '../../animation/BoneRender';
import { layers } from '../../map/layers';
import type { Skill } from '../../skill/Skill';
import type { BoneFighter } from '../../unit/BoneFighter';
import { BattleConfig } from '../BattleConfig';
import { BattleConstant, OWN_TEAM, type Spot } from '../BattleConstant';
import { BattleManager } from '../BattleManager';

export interface Target {
  effect: pb.skill_effect;
  fighter: BoneFighter;
}

/** Shows one use of a skill step by step. Its effects have already been decided by the server. */
export abstract class BaseProcess {
  protected readonly targets: Target[];
  private isDisposed = false;

  constructor(
    protected readonly skill: Skill,
    protected readonly action: pb.attack_result,
  ) {
    this.targets = action.skillRes.flatMap((effect) => {
      const fighter = BattleManager.fighterAt(effect.team, effect.attackIdx);
      return fighter ? [{ effect, fighter }] : [];
    });
  }

  /** The promise never settles if the process is disposed of. */
  async run(): Promise<void> {
    for (const { effect, fighter } of this.targets) if (effect.death === 1) fighter.dieSign = true;
    await this.waitUnlessDisposed(this.start());
    this.playCastSound();
    await this.waitUnlessDisposed(this.showEffect());
    for (const buff of this.action.buffRes)
      BattleManager.fighterAt(buff.team, buff.attackIdx)?.buffs.processBuff(buff);
    // A fighter that the server counts as dead falls, even if the effect alone would not kill it.
    for (const { fighter } of this.targets) if (fighter.dieSign) fighter.hp = 0;
    await this.wait(this.skill.config.rockDelay);
    await this.waitUnlessDisposed(this.over());
  }

  /** Stops the process. Effects that are playing continue to their ends. */
  dispose(): void {
    this.isDisposed = true;
    Tween.clearAll(this);
  }

  /** Plays everything that comes before the skill takes effect. */
  protected abstract start(): Promise<void>;

  /** Plays the skill's effect. Resolves when the targets' hit points have changed. */
  protected abstract showEffect(): Promise<void>;

  protected async over(): Promise<void> {}

  /** Waits for a promise. Never resolves if the process is disposed of meanwhile. */
  protected async waitUnlessDisposed(work: Promise<unknown>): Promise<void> {
    await work;
    if (this.isDisposed) await new Promise(() => {});
  }

  /** `time` is in milliseconds, at speed 1. */
  protected wait(time: number): Promise<void> {
    return this.waitUnlessDisposed(Tween.run<object>(this, {}, time / BattleConfig.rate));
  }

  protected addEffect(effect: BoneRender, { x, y }: Spot, isMirrored = false): void {
    layers.upEffect.addChild(effect).pos(x, y).scaleX = isMirrored ? -1 : 1;
  }

  /** Plays an effect, if there is one, and resolves at its label. */
  protected playToLabel(label: string, name: string, spot: Spot, isMirrored = false): Promise<void> {
    if (!name) return Promise.resolve();
    return this.waitUnlessDisposed(
      new Promise<void>((reached) =>
        this.addEffect(AnimationFactory.playEffect(getSkillEffect(name), reached, label), spot, isMirrored),
      ),
    );
  }

  protected showHurts(): void {
    for (const { effect, fighter } of this.targets) {
      if (fighter.cleaned) continue;
      this.showHurtEffect(fighter);
      BattleManager.changeHp(effect.type, fighter, effect.num, effect.critCnt > 0);
    }
  }

  protected showHurtEffect(fighter: BoneFighter): void {
    const { artEffect } = this.skill.config;
    if (artEffect) this.addEffect(AnimationFactory.getBoneEffect(getSkillEffect(artEffect)), fighter);
  }

  protected reportPrayerPoints(): void {
    const { team, anima } = this.action;
    if (team === OWN_TEAM) EventManager.event(BattleConstant.UPDATE_ANIMA, anima);
  }

  private playCastSound(): void {
    const { castSound } = this.skill.config;
    if (BattleConfig.playSound && Number(castSound))
      SoundManager.instance.playBattleSound(getBattleSound(castSound), BattleConfig.rate);
  }
}
