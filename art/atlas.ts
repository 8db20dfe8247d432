import { draw } from './draw';
import { skinsOf } from './skin';
import { type Drawing, nested } from './svg';

/** Where each skin lies on the sheet: x, y, width and height. */
export type Frames = Record<string, [number, number, number, number]>;

const MAX_WIDTH = 2048;
const MAX_HEIGHT = 4096;
/** Pictures larger than this would fill the sheet: clients load them alone. */
const MAX_SIDE = 1024;
/** Keeps neighbours from showing when a skin is scaled. */
const GAP = 2;

/** Lays the skins of a folder on one sheet, the tallest first, in rows. */
export function pack(folder: string): { frames: Frames; sheet: Drawing } {
  const skins = skinsOf(folder)
    .map((path) => ({ path, drawing: draw(path) }))
    .filter(({ drawing }) => Math.max(drawing.width, drawing.height) <= MAX_SIDE)
    .sort((a, b) => b.drawing.height - a.drawing.height || (a.path < b.path ? -1 : 1));
  const frames: Frames = {};
  let body = '';
  let x = GAP;
  let y = GAP;
  let rowHeight = 0;
  let sheetWidth = GAP;
  for (const { path, drawing } of skins) {
    const width = Math.ceil(drawing.width);
    const height = Math.ceil(drawing.height);
    if (x + width + GAP > MAX_WIDTH) {
      x = GAP;
      y += rowHeight + GAP;
      rowHeight = 0;
    }
    if (y + height + GAP > MAX_HEIGHT) break;
    frames[path] = [x, y, width, height];
    body += nested(drawing, x, y);
    x += width + GAP;
    sheetWidth = Math.max(sheetWidth, x);
    rowHeight = Math.max(rowHeight, height);
  }
  return { frames, sheet: { width: sheetWidth, height: y + rowHeight + GAP, body } };
}
