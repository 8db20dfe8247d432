/*
 * Draws a centred time on a ground that fits its text.
 */
import { TimeUtil } from '#core/util/TimeUtil';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';

const PADDING = 10;

/** Shows the time of the message below it. */
export class TimeGrid extends Sprite {
  static readonly HEIGHT = 30;
  private readonly ground = this.addChild(
    Object.assign(new Image('chat/timeBg.png'), { sizeGrid: '0,12,0,12' }),
  );
  readonly txTime = this.addChild(new Label());

  init({ sendTime }: pb.chat_msg_t, width: number): void {
    const { txTime, ground } = this;
    const text = TimeUtil.analysicTime(sendTime * 1000, !TimeUtil.isToday(sendTime));
    Object.assign(txTime, { fontSize: 20, color: '#ffffff', text });
    // The text must be set by now, because its width decides both places. In a list 546 wide, a
    // text of 100 starts at 223, and its ground at 213 with a width of 120.
    txTime.pos((width - txTime.width) / 2, 5);
    ground.pos(txTime.x - PADDING, 3).size(txTime.width + 2 * PADDING, 24);
    this.size(width, TimeGrid.HEIGHT);
  }
}
