import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Panel } from '#engine/Panel';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';

const STRIP = { width: 612, height: 45, top: 55 };
/** Keeps the text away from the round ends of the strip. */
const ROUND_END = 16;
const START = 622 - ROUND_END;
const PIXELS_A_SECOND = 60;

/** A strip on which system messages scroll by while another channel is open. */
export class ChatNotice extends Image {
  readonly txNotice = new Label();
  private readonly waiting: string[] = [];
  private begun = 0;

  /** The animation ends when `screen` closes. */
  constructor(private readonly screen: Sprite) {
    super('chat/rotateBg.png');
    Object.assign(this, { y: STRIP.top, visible: false, mouseEnabled: false }).size(
      STRIP.width,
      STRIP.height,
    );
    const lane = this.addChild(new Panel().pos(ROUND_END, 0).size(STRIP.width - 2 * ROUND_END, STRIP.height));
    lane.addChild(Object.assign(this.txNotice, { color: '#ffffff', y: 12 }));
  }

  rotateNotice(text: string): void {
    this.waiting.push(text);
    if (this.visible) return;
    timer.frameLoop(1, this.screen, this.onFrame);
    this.showNext();
  }

  /** Shows the newest waiting message first. */
  private showNext(): void {
    const text = this.waiting.pop();
    this.visible = text !== undefined;
    if (!this.visible) timer.clear(this.screen, this.onFrame);
    this.txNotice.text = text ?? '';
    this.txNotice.x = START;
    this.begun = performance.now();
  }

  private readonly onFrame = () => {
    this.txNotice.x = START - ((performance.now() - this.begun) / 1000) * PIXELS_A_SECOND;
    if (this.txNotice.x + this.txNotice.width < 0) this.showNext();
  };
}
