import type { Label } from '#engine/Label';
import type { Sprite } from '#engine/Sprite';

const SMALLEST = 280;
/** What the title and the buttons take of the height. */
const FRAME = 200;

/** Writes a text into a box, which becomes as high as that takes. */
export function fitText(box: Sprite & { txt: Label }, text: string): void {
  box.txt.text = text;
  evenLines(box.txt);
  box.height = Math.max(SMALLEST, box.txt.height + FRAME);
}

/** Narrows a text by as many characters as it can spare, so that no line is left with a lone end of a word. */
function evenLines(txt: Label): void {
  const { width: widest, height } = txt;
  while (txt.height === height && txt.width > widest / 2) txt.width -= txt.fontSize;
  if (txt.height !== height) txt.width += txt.fontSize;
}
