/*
 * Plays one number or miss along the timeline `ani1` and hides itself at the end, which marks it
 * as free for `FontManager` to reuse. `setParams` restarts it with new content, and `flight`
 * describes its remaining movement for the overlap check.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { FLIGHT, FontUI } from '#ui/fight/FontUI';
import { BattleConfig } from '../battle/BattleConfig';
import { AttackType } from '../battle/BattleConstant';
import type { Rising } from './Rising';

/**
 * A floating number of damage or healing, or the word for a miss. A later change of the battle's speed does not affect
 * it.
 */
export class Font extends viewOf(FontUI) {
  /**
   * Kept because the object is reused: dividing the current interval each time would turn 40 ms at
   * rate 2 into 20, then 10.
   */
  private readonly usualInterval = this.ani1.interval;

  constructor() {
    super();
    this.ani1.on(Events.COMPLETE, this, () => (this.visible = false));
  }

  get flight(): Rising {
    const { x, y, font, img, ani1 } = this;
    // With 21 frames of 50 ms the flight lasts 20 * 50 = 1000 ms, and at frame 5 there are 750 ms
    // left.
    const frames = ani1.frameCount - 1;
    return {
      x,
      width: (img.visible ? img : font).width,
      baseline: y + font.y,
      speed: FLIGHT / (frames * ani1.interval),
      timeLeft: (frames - ani1.frame) * ani1.interval,
    };
  }

  setParams(type: AttackType, value: number, x: number, y: number): void {
    const isCure = type === AttackType.CURE;
    this.img.visible = type === AttackType.MISS;
    this.font.visible = !this.img.visible;
    this.font.skin = isCure ? 'fight/heal.png' : 'fight/dmg.png';
    this.font.value = `${isCure ? '+' : '-'}${value}`;
    this.pos(x, y).visible = true;
    this.ani1.interval = this.usualInterval / BattleConfig.rate;
    this.ani1.play(0);
  }

  override dispose(): void {
    this.ani1.stop();
    super.dispose();
  }
}
