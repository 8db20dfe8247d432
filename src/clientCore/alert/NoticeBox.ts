/*
 * Shows a text above a mask until the player taps the button, which destroys the box and then runs
 * the optional callback.
 */
import type { BaseLayer } from '#core/base/BaseLayer';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { NoticeBoxUI } from '#ui/alert/NoticeBoxUI';
import { fitText } from './fitText';
import { popInWithMask } from './popIn';

/** A message box with a single button. */
export class NoticeBox extends viewOf(NoticeBoxUI) {
  constructor(
    text: string,
    private readonly onSure?: () => void,
  ) {
    super();
    fitText(this, text);
    this.btnSure.on(Events.CLICK, this, this.sure);
  }

  show(layer: BaseLayer): void {
    popInWithMask(this, layer);
  }

  protected sure(): void {
    // A further tap on a closed box must not run `onSure` again.
    if (this.closed) return;
    this.destroy();
    this.onSure?.();
  }
}
