import type { BaseLayer } from '#core/base/BaseLayer';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { NoticeBoxUI } from '#ui/alert/NoticeBoxUI';
import { popInOverSheet } from './popIn';

const SMALLEST = 280;
/** What the title and the button take of the height. */
const FRAME = 200;

/** Something that the player can only take note of. */
export class NoticeBox extends viewOf(NoticeBoxUI) {
  constructor(
    text: string,
    private readonly onSure?: () => void,
  ) {
    super();
    this.txt.text = text;
    this.height = Math.max(SMALLEST, this.txt.height + FRAME);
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
