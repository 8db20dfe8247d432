import { type Drawing, nested } from './svg';

/** Position and size of each picture on the sheet: x, y, width and height. */
type Frames = Record<string, [number, number, number, number]>;

const MAX_WIDTH = 2048;
const MAX_HEIGHT = 4096;
/**
 * Gap between pictures. Without it, neighbours would show at the edges of pictures that are scaled down. Maps show
 * figures at a quarter of their size.
 */
const GAP = 8;

/** Places pictures on one sheet in rows, the tallest first. */
export function pack(pictures: Record<string, Drawing>): { frames: Frames; sheet: Drawing } {
  const sorted = Object.entries(pictures).sort(
    ([a, first], [b, second]) => second.height - first.height || (a < b ? -1 : 1),
  );
  const frames: Frames = {};
  let body = '';
  let x = GAP;
  let y = GAP;
  let rowHeight = 0;
  let sheetWidth = GAP;
  for (const [path, drawing] of sorted) {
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
