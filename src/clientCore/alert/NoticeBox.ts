import type { BaseLayer } from '#core/base/BaseLayer';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { NoticeBoxUI } from '#ui/alert/NoticeBoxUI';
import { fitText } from './fitText';
import { popInOverSheet } from './popIn';

/** Something that the player can only take note of. */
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
    popInOverSheet(this, layer);
  }

  protected sure(): void {
    if (this.closed) return;
    this.destroy();
    this.onSure?.();
  }
}
