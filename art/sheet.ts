// Draws the given paths on one contact sheet: npx tsx art/sheet.ts out.png path path …
// A folder with a slash at its end means all skins of the folder: npx tsx art/sheet.ts out.png mail/
import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { draw } from './draw';
import { lettering } from './lettering';
import { readDrawings } from './pathRules';
import { skinsOf } from './skin';
import { nested, toSvg } from './svg';

const WIDTH = 1334;
const GAP = 12;
const LABEL = 16;

const [file, ...wanted] = process.argv.slice(2);
await readDrawings();
const paths = wanted.flatMap((path) => (path.endsWith('/') ? skinsOf(path.slice(0, -1)) : path));

let x = GAP;
let y = GAP;
let rowHeight = 0;
let body = '';
for (const path of paths) {
  const drawing = draw(path);
  const width = Math.max(drawing.width, 60);
  if (x > GAP && x + width + GAP > WIDTH) {
    x = GAP;
    y += rowHeight + GAP;
    rowHeight = 0;
  }
  const name = path.slice(path.lastIndexOf('/') + 1).replace('.png', '');
  body += nested(drawing, x, y);
  body += lettering(name, x + width / 2, y + drawing.height + 12, { size: 11, maxWidth: width });
  x += width + GAP;
  rowHeight = Math.max(rowHeight, drawing.height + LABEL);
}
const height = y + rowHeight + GAP;
const ground = `<rect width="${WIDTH}" height="${height}" fill="#D9EFC0"/>`;
writeFileSync(file, new Resvg(toSvg({ width: WIDTH, height, body: ground + body })).render().asPng());
