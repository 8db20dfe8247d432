/*
 * Shows one card and plays its flip and its tremble. Both return a promise that resolves when the
 * timeline has completed, and the side of the card changes only then.
 */
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Timeline } from '#engine/Timeline';
import { CardRenderUI, FLIP } from '#ui/cardGame/CardRenderUI';

export class CardRender extends viewOf(CardRenderUI) {
  private _isBack = true;

  constructor(
    readonly id: number,
    readonly col: number,
    public row: number,
  ) {
    super();
    this.imgCard.skin = `cardGame/mo${id}.png`;
    this.flip.gotoAndStop(FLIP.BACK);
    this.mouseEnabled = true;
  }

  /** Whether the card is face down. The value changes at the end of the animation that flips the card. */
  get isBack(): boolean {
    return this._isBack;
  }

  /**
   * Wait for one flip before starting the next: the direction comes from `isBack`, which keeps the
   * old side until the animation has ended.
   */
  async flipCard(): Promise<void> {
    if (this.isBack) this.flip.play(FLIP.BACK, false, FLIP.FACE);
    else this.flip.play(FLIP.FACE, false, FLIP.BACK);
    await this.endOf(this.flip);
    this._isBack = !this._isBack;
  }

  tremble(): Promise<void> {
    this.des.play();
    return this.endOf(this.des);
  }

  private endOf(timeline: Timeline): Promise<void> {
    return new Promise((resolve) => timeline.once(Events.COMPLETE, this, resolve));
  }
}
