import { INK, PAPER, TONES, type Tone } from '../colour';
import { type Box, type Drawing, inset, mirrored, oval, rounded, shape, stroke } from '../svg';

/** Size of a picture, and how far its corners may reach from the edges. The part between the corners is stretched. */
export interface Area {
  width: number;
  height: number;
  corner: number;
}

/** A soft shadow made of three rounded boxes. Unlike a blur, it looks right when the picture is stretched. */
export function softShadow({ x, y, width, height, radius }: Box): string {
  return [3, 2, 1]
    .map((i) =>
      rounded(
        { x: x - i + 1, y: y + 2, width: width + 2 * i - 2, height: height + i, radius: radius + i },
        INK,
        undefined,
        0,
        0.07,
      ),
    )
    .join('');
}

/** Returns the factor by which the radius and borders of a panel shrink if its corners have little room. */
const fitting = (area: Area, corner: number) =>
  Math.min(1, area.corner / corner, Math.min(area.width, area.height) / (2 * corner));

/** A window with a frame of light wood and a paper-coloured ground. */
export function woodPanel(area: Area): Drawing {
  const k = fitting(area, 34);
  const rim = { x: 4.5, y: 3.5, width: area.width - 9, height: area.height - 10, radius: 25 * k };
  const paper = inset(rim, 10 * k);
  const body =
    softShadow(rim) +
    rounded(rim, [TONES.wood.light, TONES.wood.base, TONES.wood.dark], TONES.wood.line, 3) +
    rounded(inset(rim, 3.5 * k), 'none', '#fff', 2 * k, 0.55) +
    rounded(paper, PAPER, '#CF9555', 2.5) +
    rounded(inset(paper, 2.5), 'none', '#fff', 2.5);
  return { ...area, body };
}

/** A card with a thin border. */
export function card(area: Area, fill: string, line: string): Drawing {
  const edge = { x: 3, y: 2, width: area.width - 6, height: area.height - 7, radius: 18 * fitting(area, 22) };
  return { ...area, body: softShadow(edge) + rounded(edge, fill, line, 2.5) };
}

/** A sunken area for lists and grids. */
export function insetPanel(area: Area): Drawing {
  const k = fitting(area, 22);
  const edge = { x: 1.5, y: 1.5, width: area.width - 3, height: area.height - 3, radius: 18 * k };
  const right = area.width - 5;
  const shadow = `M5 ${22 * k} C5 ${10 * k} ${10 * k} 5 ${22 * k} 5 L${area.width - 22 * k} 5 C${area.width - 10 * k} 5 ${right} ${10 * k} ${right} ${22 * k}`;
  return { ...area, body: rounded(edge, '#FBE9C8', '#EBCB95', 2.5) + stroke(shadow, '#DDB87C', 2.5, 0.45) };
}

/** A dark, half-transparent ground for text over a scene. */
export function darkPanel(area: Area): Drawing {
  const edge = { x: 1, y: 1, width: area.width - 2, height: area.height - 2, radius: 17 * fitting(area, 18) };
  return { ...area, body: rounded(edge, '#5B3B2C', undefined, 0, 0.62) };
}

/** Pill-shaped background for a number or a name. */
export function capsule(area: Area): Drawing {
  const edge = {
    x: 2.5,
    y: 2.5,
    width: area.width - 5,
    height: area.height - 8,
    radius: Math.min(area.corner, area.height / 2) - 2,
  };
  const body =
    softShadow(edge) +
    rounded(edge, '#FFF6E0', TONES.wood.line, 2.5) +
    rounded(inset(edge, 3), 'none', '#EFD2A0', 2);
  return { ...area, body };
}

/** Track of a progress bar. */
export function barBack(area: Area): Drawing {
  const edge = { x: 1.5, y: 1.5, width: area.width - 3, height: area.height - 3, radius: area.height / 2 };
  return {
    ...area,
    body: rounded({ ...edge, radius: Math.min(edge.radius, area.corner) }, '#E8CFA6', '#B98552', 2.2),
  };
}

export function bar(area: Area, tone: Tone): Drawing {
  const radius = Math.min(area.height / 2, area.corner);
  const edge = { x: 0.5, y: 0.5, width: area.width - 1, height: area.height - 1, radius };
  const gloss = {
    x: radius * 0.65,
    y: area.height * 0.19,
    width: area.width - radius * 1.3,
    height: area.height * 0.22,
    radius: 4,
  };
  return {
    ...area,
    body: rounded(edge, [tone.light, tone.base, tone.dark]) + rounded(gloss, '#fff', undefined, 0, 0.6),
  };
}

/** A tab for the upper edge of a panel. */
export function tab(area: Area, chosen: boolean, tone: Tone = TONES.yellow): Drawing {
  const { width, height } = area;
  const k = fitting(area, 26);
  const side = chosen ? 4 : 6;
  const top = chosen ? 3.5 : Math.min(9.5, height * 0.17);
  const bend = (x: number) => x * k;
  const path = `M${side} ${height} L${side} ${top + bend(20)} C${side} ${top + bend(6.5)} ${side + bend(8)} ${top} ${side + bend(22)} ${top} L${width - side - bend(22)} ${top} C${width - side - bend(8)} ${top} ${width - side} ${top + bend(6.5)} ${width - side} ${top + bend(20)} L${width - side} ${height} Z`;
  if (!chosen) return { ...area, body: shape(path, ['#FBE3B8', '#EDC285'], '#C08A50', 2.5) };
  const gloss = `M10 ${top + bend(22)} C10 ${top + bend(10)} ${10 + bend(6)} ${top + 5.5} ${10 + bend(17)} ${top + 5.5} L${width - 10 - bend(17)} ${top + 5.5}`;
  return {
    ...area,
    body:
      shape(path, [tone === TONES.yellow ? '#FFF3C4' : tone.light, tone.base], tone.line, 3) +
      stroke(gloss, '#fff', 3, 0.8),
  };
}

/** The band behind a window's title. Its ends keep their shape when it is stretched. */
export function ribbon(area: Area, tone: Tone = TONES.pink): Drawing {
  const { width } = area;
  const k = area.height / 64;
  const right = width / k;
  const tail =
    shape('M4 20 L48 20 L48 60 L4 60 L16 40 Z', tone.dark, tone.line, 2.6) +
    shape('M34 52 L48 60 L48 50 Z', tone.line);
  const band = `M34 6 C70 2 ${right - 70} 2 ${right - 34} 6 L${right - 34} 52 C${right - 70} 48 70 48 34 52 Z`;
  const body =
    tail +
    mirrored(tail, right) +
    shape(band, [tone.light, tone.base, tone.dark], tone.line, 2.8) +
    stroke(`M40 12 C74 8 ${right - 74} 8 ${right - 40} 12`, '#fff', 3, 0.7) +
    `<path d="M40 45.5 C74 41.5 ${right - 74} 41.5 ${right - 40} 45.5" fill="none" stroke="#fff" stroke-width="2" stroke-dasharray="7 6" stroke-linecap="round" opacity=".6"/>`;
  return { ...area, view: [0, 0, right, 64], body };
}

/** Speech bubble. Its tip points to a speaker below on the left. */
export function speechBubble(area: Area, fill = '#fff', line = '#E3B77C'): Drawing {
  const { width, height } = area;
  const k = fitting(area, 22);
  const r = 18 * k;
  const bottom = height - 14;
  const path = `M${3 + r} 2.5 H${width - 3 - r} Q${width - 3} 2.5 ${width - 3} ${2.5 + r} V${bottom - r} Q${width - 3} ${bottom} ${width - 3 - r} ${bottom} H${3 + r + 13 * k} L${3 + r} ${height - 3} V${bottom} Q3 ${bottom} 3 ${bottom - r} V${2.5 + r} Q3 2.5 ${3 + r} 2.5 Z`;
  const edge = { x: 3, y: 2, width: width - 6, height: bottom - 2, radius: r };
  return { ...area, body: softShadow(edge) + shape(path, fill, line, 2.5) };
}

/** Bubble above a thing on a map, which points down at it. */
export function marker({ width, height }: Area, tone: Tone): Drawing {
  const body =
    shape(
      'M37 80 C33 74 29 71 25 69 C11 65 4 52 4 38 C4 18 18 5 37 5 C56 5 70 18 70 38 C70 52 63 65 49 69 C45 71 41 74 37 80 Z',
      ['#FFFFFF', tone.light],
      tone.line,
      3,
    ) + stroke('M13 34 C14 21 23 13 34 12', '#fff', 4, 0.9);
  return { width, height, view: [0, 0, 74, 83], body: oval(37, 79, 9, 3, INK, 0.18) + body };
}

/** Speech bubble of the chat. Its tip points to a head on the left. */
export function chatBubble({ width, height }: Area, tone: Tone, ornament: string): Drawing {
  const box = { x: 12, y: 2.5, width: width - 16, height: height - 7, radius: 18 };
  const tip = 'M14 14 C8 18 5 18 2 17 C4 23 8 28 14 29 Z';
  const body =
    softShadow(box) +
    shape(tip, tone.base, tone.line, 2.5) +
    rounded(box, ['#FFFFFF', tone.light], tone.line, 2.5) +
    shape(tip, '#FFFFFF') +
    ornament;
  return { width, height, body };
}

/** A line between two parts of a panel, faint at its ends. */
export function divider(area: Area): Drawing {
  const { width, height } = area;
  if (height > width)
    return {
      ...area,
      body: oval(width / 2, height / 2, Math.min(1.5, width / 2), height / 2, '#DDB87C', 0.8),
    };
  return { ...area, body: oval(width / 2, height / 2, width / 2, Math.min(1.5, height / 2), '#DDB87C', 0.8) };
}
