/*
 * Demonstrates two timelines: one plays on a click and changes direction after each completed run,
 * the other reports its labels while it plays and can be hurried or stopped at a label.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { TimelinesUI } from '#ui/gallery/TimelinesUI';
import type { Section } from '../main';

class Timelines extends viewOf(TimelinesUI) {
  private flips = 0;

  constructor() {
    super();
    this.flip.on(Events.COMPLETE, this, this.countFlip);
    this.btnFlip.on(Events.CLICK, this, this.turnOver);
    this.flight.on(Events.LABEL, this, this.showLabel);
    this.btnFast.on(Events.CLICK, this, this.hurry);
    this.btnStop.on(Events.CLICK, this, () => this.flight.gotoAndStop('中间'));
  }

  private turnOver(): void {
    this.flip.play();
  }

  private countFlip(): void {
    this.txtFlips.text = `翻完 ${++this.flips} 次`;
    // Takes effect at the next click, so two completed runs restore the first direction.
    this.flip.reversed = !this.flip.reversed;
  }

  private showLabel(name: string): void {
    this.txtLabel.text = name;
  }

  private hurry(): void {
    // The halving adds up: three clicks leave an eighth of the interval.
    this.flight.interval /= 2;
    if (!this.flight.playing) this.flight.play(undefined, true);
  }
}

export default { title: '动画', make: () => new Timelines() } satisfies Section;
