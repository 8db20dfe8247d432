import type { Label } from '#engine/Label';
import type { Sprite } from '#engine/Sprite';

const SMALLEST = 280;
/** Height in pixels of the title and the buttons. */
const FRAME = 200;

/** Writes a text into a box, and adapts the height of the box. */
export function fitText(box: Sprite & { txt: Label }, text: string): void {
  box.txt.text = text;
  evenLines(box.txt);
  box.height = Math.max(SMALLEST, box.txt.height + FRAME);
}

/** Makes the text narrower as long as it needs no further line, so that the lines get about the same length. */
function evenLines(txt: Label): void {
  const { width: widest, height } = txt;
  while (txt.height === height && txt.width > widest / 2) txt.width -= txt.fontSize;
  if (txt.height !== height) txt.width += txt.fontSize;
}
