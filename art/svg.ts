import { hash } from '#rules/random';

/** A picture as SVG elements, with its size in pixels. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
  /** The part of the drawing that is shown, in its own coordinates: x, y, width and height. */
  view?: readonly [number, number, number, number];
}

/** One colour, or several that run from top to bottom. */
export type Paint = string | readonly string[];

/** Width of the outline of figures and buildings. */
const LINE = 2.6;

const stop = (offset: number, colour: string, opacity = 1) =>
  `<stop offset="${offset}" stop-color="${colour}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`;

/**
 * Defines an SVG element that others refer to. Its id is a hash of its content, so that equal drawings give equal
 * texts.
 */
function define(kind: string, attributes: string, content: string): { definition: string; url: string } {
  const id = `d${hash(kind + attributes + content).toString(36)}`;
  return { definition: `<${kind} id="${id}" ${attributes}>${content}</${kind}>`, url: `url(#${id})` };
}

/** A gradient from top to bottom, or from left to right. The colours are evenly spaced, unless one has a position. */
export function gradient(colours: readonly (string | readonly [number, string, number?])[], across = false) {
  const stops = colours.map((each, index) =>
    typeof each === 'string' ? stop(index / (colours.length - 1), each) : stop(each[0], each[1], each[2]),
  );
  return define(
    'linearGradient',
    across ? 'x1="0" y1="0" x2="1" y2="0"' : 'x1="0" y1="0" x2="0" y2="1"',
    stops.join(''),
  );
}

/** A round gradient from the centre outwards. */
export function glow(
  colours: readonly (readonly [number, string, number?])[],
  place = { x: 0.38, y: 0.3, radius: 0.75 },
) {
  const stops = colours.map(([offset, colour, opacity]) => stop(offset, colour, opacity));
  return define('radialGradient', `cx="${place.x}" cy="${place.y}" r="${place.radius}"`, stops.join(''));
}

function painted(paint: Paint, element: (fill: string) => string): string {
  if (typeof paint === 'string') return element(paint);
  const { definition, url } = gradient(paint);
  return definition + element(url);
}

const outline = (colour: string | undefined, width: number) =>
  colour ? ` stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"` : '';

/** A filled path with an outline. */
export function shape(path: string, paint: Paint, line?: string, lineWidth = LINE): string {
  return painted(paint, (fill) => `<path d="${path}" fill="${fill}"${outline(line, lineWidth)}/>`);
}

/** A line with round ends. */
export function stroke(path: string, colour: string, width = 2, opacity = 1): string {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`;
}

export function oval(x: number, y: number, rx: number, ry: number, fill: string, opacity = 1): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" opacity="${opacity}"/>`;
}

export function disc(
  x: number,
  y: number,
  radius: number,
  paint: Paint,
  line?: string,
  lineWidth = 2,
): string {
  return painted(
    paint,
    (fill) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"${outline(line, lineWidth)}/>`,
  );
}

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
}

/** A rectangle with round corners. */
export function rounded(box: Box, paint: Paint, line?: string, lineWidth = LINE, opacity = 1): string {
  const { x, y, width, height } = box;
  const radius = Math.max(0, Math.min(box.radius, width / 2, height / 2));
  return painted(
    paint,
    (fill) =>
      `<rect x="${x}" y="${y}" width="${Math.max(0, width)}" height="${Math.max(0, height)}" rx="${radius}" fill="${fill}"${outline(line, lineWidth)} opacity="${opacity}"/>`,
  );
}

/** Returns a box that is smaller on every side, with smaller corners. */
export function inset(box: Box, by: number): Box {
  return {
    x: box.x + by,
    y: box.y + by,
    width: box.width - 2 * by,
    height: box.height - 2 * by,
    radius: box.radius - by,
  };
}

/** Shows only the part of a drawing that is inside a shape. */
export function clipped(body: string, shape: string): string {
  const { definition, url } = define('clipPath', '', shape);
  return `${definition}<g clip-path="${url}">${body}</g>`;
}

interface Placement {
  x?: number;
  y?: number;
  rotate?: number;
  scale?: number;
}

export function place(body: string, { x = 0, y = 0, rotate = 0, scale = 1 }: Placement): string {
  const turn = rotate ? ` rotate(${round(rotate)})` : '';
  const size = scale === 1 ? '' : ` scale(${round(scale)})`;
  return `<g transform="translate(${round(x)} ${round(y)})${turn}${size}">${body}</g>`;
}

/** Mirrors a drawing within a space of the given width. */
export function mirrored(body: string, width: number): string {
  return `<g transform="translate(${width} 0) scale(-1 1)">${body}</g>`;
}

export const round = (value: number) => Math.round(value * 100) / 100;

/** Puts a drawing into another one, scaled to a box. */
export function nested(
  drawing: Drawing,
  x: number,
  y: number,
  width = drawing.width,
  height = drawing.height,
) {
  const view = drawing.view ?? [0, 0, drawing.width, drawing.height];
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${view.join(' ')}">${drawing.body}</svg>`;
}

/**
 * Adds the white edge and soft brown shadow that all icons have. The filter is limited to the picture's size, since it
 * would otherwise process everything outside of it.
 */
export function sticker(body: string, width: number, height: number, edge = 1.6): string {
  const { definition, url } = define(
    'filter',
    `filterUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}" color-interpolation-filters="sRGB"`,
    `<feGaussianBlur in="SourceAlpha" stdDeviation="${edge}" result="b"/><feComponentTransfer in="b" result="o"><feFuncA type="linear" slope="10" intercept="-1"/></feComponentTransfer><feFlood flood-color="#fff"/><feComposite in2="o" operator="in" result="w"/><feGaussianBlur in="o" stdDeviation="1.3"/><feOffset dy="2.2" result="sb"/><feFlood flood-color="#7A4A32" flood-opacity=".4"/><feComposite in2="sb" operator="in" result="sh"/><feMerge><feMergeNode in="sh"/><feMergeNode in="w"/><feMergeNode in="SourceGraphic"/></feMerge>`,
  );
  return `${definition}<g filter="${url}">${body}</g>`;
}

/**
 * Returns the complete SVG text. It replaces `opacity` by the opacity of fill and stroke. The rasteriser would create a
 * layer for each element with `opacity`, which is slow, and crashes the process if the layer is far outside the
 * picture.
 */
export function toSvg(drawing: Drawing): string {
  const { width, height, view = [0, 0, width, height] } = drawing;
  const body = drawing.body.replace(/ opacity="([^"]+)"/g, (_, opacity) =>
    opacity === '1' ? '' : ` fill-opacity="${opacity}" stroke-opacity="${opacity}"`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="${view.join(' ')}">${body}</svg>`;
}
