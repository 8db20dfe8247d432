/*
 * Draws a message of the game as a name and a wrapped text on a banner. `init` runs again when the
 * list reuses the cell, and wraps the text first, because the number of lines sets the height of
 * banner and cell.
 */
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { outlined } from '#ui/commonUI/text';
import { wrap } from './wrap';

const HEIGHT = { banner: 53, line: 21 };
const TEXT = { x: 110, width: 420 };

/** A message from the game itself. */
export class ItemSystemGrid extends Sprite {
  readonly banner = this.addChild(new Image('commonUI/ground_sky.png'));
  readonly txName = this.addChild(new Label());
  readonly txContent = this.addChild(new Label());

  constructor() {
    super();
    this.banner.sizeGrid = '24,24,24,24';
    Object.assign(this.txName, outlined('blue', 20), { x: 18, y: 14 });
    Object.assign(this.txContent, { fontSize: 20, leading: 1, x: TEXT.x });
  }

  init(line: pb.chat_msg_t, width: number): void {
    this.txName.text = line.sendNick;
    // The plain banner holds two lines; a text of four gives 53 + 21 * 2 = 95.
    const height = HEIGHT.banner + HEIGHT.line * wrap(this.txContent, line.content, TEXT.width).moreLines;
    this.txContent.y = (height - this.txContent.textHeight) / 2;
    this.banner.size(width, height);
    this.size(width, height);
  }
}
