import type { Label } from '#engine/Label';
import type { Sprite } from '#engine/Sprite';

const SMALLEST = 280;
/** What the title and the buttons take of the height. */
const FRAME = 200;

/** Writes a text into a box, which becomes as high as that takes. */
export function fitText(box: Sprite & { txt: Label }, text: string): void {
  box.txt.text = text;
  box.height = Math.max(SMALLEST, box.txt.height + FRAME);
}
