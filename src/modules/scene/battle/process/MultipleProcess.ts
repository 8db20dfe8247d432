/*
 * Plays a skill's effect on the targets side by side; at the effect's label each target takes its
 * whole change of hit points, and splitHits turns the total into numbers that appear one after
 * another.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { getSkillEffect } from '#core/res/pathConfig';
import { AnimationFactory } from '../../animation/AnimationFactory';
import { FontManager } from '../../font/FontManager';
import { BattleManager } from '../BattleManager';
import type { Target } from './BaseProcess';
import { NormalProcess } from './NormalProcess';
import { splitHits } from './splitHits';

/**
 * Milliseconds at speed 1. The wait divides it by the battle's rate, so at rate 2 the numbers come
 * 100 apart.
 */
const BETWEEN_HITS = 200;

/** A fighter's skill that hits each target several times. Hit points change at once; the numbers come one by one. */
export class MultipleProcess extends NormalProcess {
  protected override async showEffect(): Promise<void> {
    await Promise.all(this.targets.map((target) => this.hit(target)));
  }

  private async hit(target: Target): Promise<void> {
    const { effectIdx } = this.skill.config;
    if (!effectIdx) return void this.showOnceHurt(target);
    let land = () => {};
    const landed = new Promise<void>((resolve) => (land = resolve));
    const ended = new Promise<void>((end) => {
      const effect = AnimationFactory.getLabelEffect(getSkillEffect(effectIdx), land, end);
      this.addEffect(effect, target.fighter, this.isMirrored);
    });
    await this.waitUnlessDisposed(landed);
    // Hit points change before the first wait inside this call, so they are settled although
    // nothing waits for the numbers, which may outlast the effect.
    void this.showOnceHurt(target);
    await ended;
  }

  private async showOnceHurt({ effect, fighter }: Target): Promise<void> {
    if (fighter.cleaned) return;
    this.showHurtEffect(fighter);
    BattleManager.applyHp(effect.type, fighter, effect.num);
    for (const { type, value } of splitHits(
      effect,
      this.skill.config.hitTimes,
      GlobalConfig.critCoeff / 100,
    )) {
      FontManager.showFont(type, value, fighter);
      await this.wait(BETWEEN_HITS);
    }
  }
}
