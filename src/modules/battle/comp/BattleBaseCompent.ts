import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { BattleSetting } from '../BattleSetting';

const MOVE_TIME = 600;

/** Controls one part of the battle's view. */
export abstract class BattleBaseCompent<Part extends Sprite = Sprite> {
  constructor(protected readonly view: Part) {}

  /** Called before the battle begins, and at every restart. */
  abstract init(): void;

  destroy(): void {}

  /** The duration of a fade or a step, at the current speed. */
  protected get moveTime(): number {
    return MOVE_TIME / BattleSetting.rate;
  }

  protected fadeTo(alpha: number): Promise<void> {
    Tween.clearAll(this.view);
    return Tween.run<Sprite>(this.view, { alpha }, this.moveTime);
  }
}
