import { LayerManager } from '#clientCore/frame/LayerManager';
import { stage } from '#engine/stage';
import { EventEnum } from '../../unit/enums';
import { BattleConstant } from '../BattleConstant';
import { BaseProcess } from './BaseProcess';

/** The `scopeEffectType` of prayers whose effect plays at each target. */
const AT_EACH_TARGET = 1;

/** A prayer: it plays in the middle of the stage first, then at its targets. */
export class PrayProcess extends BaseProcess {
  protected start(): Promise<void> {
    this.reportPrayerPoints();
    const middle = { x: stage.width / 2, y: stage.height / 2 };
    return this.playToLabel(EventEnum.COMPLETE, this.skill.config.castEffect, middle);
  }

  protected async showEffect(): Promise<void> {
    const { effectIdx, scopeEffectType } = this.skill.config;
    const { x, y } = BattleConstant.prayPoint;
    const spots =
      scopeEffectType === AT_EACH_TARGET
        ? this.targets.map(({ fighter }) => fighter)
        : [{ x: x + 2 * LayerManager.OFFSET, y }];
    await Promise.all(spots.map((spot) => this.playToLabel(EventEnum.HIT, effectIdx, spot)));
    this.showHurts();
  }
}
