import { hueTone, INK, TONES, type Tone, type ToneName } from './colour';
import { draw } from './draw';
import { candyButton, roundButton, type SymbolName, symbol } from './interface/buttons';
import { counting, digitStrip, shining } from './interface/digits';
import { headFrame, itemFrame } from './interface/frames';
import * as panels from './interface/panels';
import { plate as drawPlate } from './interface/plate';
import { captionText, lettering, textWidth } from './lettering';
import { likeness } from './likeness';
import { scene as drawScene, type SceneName } from './scenes';
import { type Drawing, disc, nested, oval, place, shape, sticker } from './svg';

/** Size and cells of a skin, as the views use it. `art/README.md` explains the recipes below. */
export interface Room {
  /** Size of one cell, if a view sets it. */
  width?: number;
  height?: number;
  /** How far the corners may reach from the edges. The part between them is stretched. */
  corner: number;
  /** Which cell of a strip or which state of a button is drawn, from 0. */
  cell: number;
  /** Number of cells or states. */
  cells: number;
  /** The characters of a number strip, in order. */
  characters?: string;
}

export type Recipe = (room: Room) => Drawing;

/** The skins of one atlas folder, by file name without ".png". */
export type SkinBook = Record<string, Recipe>;

const area = ({ width, height, corner }: Room, usualWidth: number, usualHeight: number): panels.Area => ({
  width: Math.round(width ?? usualWidth),
  height: Math.round(height ?? usualHeight),
  corner,
});

/** Sets the size of a skin, unless a view sets it. */
export function size(width: number, height: number, recipe: Recipe): Recipe {
  return (room) => recipe({ ...room, width: room.width ?? width, height: room.height ?? height });
}

// Buttons, signs and captions

const BUTTON_SIZES = { large: [150, 66], middle: [120, 54], small: [92, 44] } as const;

/** An empty button, or one with its text drawn in. Further states are drawn pressed. */
export function button(tone: ToneName, usual: keyof typeof BUTTON_SIZES = 'large', text = ''): Recipe {
  return (room) => {
    const [usualWidth, usualHeight] = BUTTON_SIZES[usual];
    const drawing = candyButton(area(room, usualWidth, usualHeight), TONES[tone], room.cell > 0);
    if (!text) return drawing;
    const { width, height } = drawing;
    const letters = captionText(text, width / 2, height * 0.59, height * 0.42, TONES[tone], width * 0.8);
    return { ...drawing, body: drawing.body + letters };
  };
}

/** A round button with a white sign. */
export function round(sign: SymbolName, tone: ToneName = 'pink'): Recipe {
  return (room) => square(room, 56, 56, roundButton(TONES[tone], symbol(sign, TONES[tone])));
}

/** A white sign with an outline, without a button. */
export function sign(name: SymbolName, tone: ToneName = 'yellow'): Recipe {
  return (room) => square(room, 44, 48, `<g transform="translate(-4 -1)">${symbol(name, TONES[tone])}</g>`);
}

/** The picture of a text: white with an outline in the tone, or plain ink. */
export function caption(text: string, tone: ToneName | 'ink' = 'green', textSize = 28): Recipe {
  return (room) => {
    const width = Math.ceil(room.width ?? textWidth(text, textSize, 1.5) + 12);
    const height = Math.ceil(room.height ?? textSize * 1.3);
    const fitted = Math.min(textSize, height * 0.88);
    const baseline = height / 2 + fitted * 0.36;
    const body =
      tone === 'ink'
        ? lettering(text, width / 2, baseline, { size: fitted, maxWidth: width - 4 })
        : captionText(text, width / 2, baseline, fitted, TONES[tone], width - 8);
    return { width, height, body };
  };
}

// Panels and other skins that stretch

const PANELS = {
  wood: panels.woodPanel,
  inset: panels.insetPanel,
  dark: panels.darkPanel,
  capsule: panels.capsule,
  paper: (room: panels.Area) => panels.card(room, '#FFFFFF', '#F0D3A4'),
  cream: (room: panels.Area) => panels.card(room, '#FFF6E0', '#EBCB95'),
  mint: (room: panels.Area) => panels.card(room, '#EEF9DC', '#A9D97C'),
  rose: (room: panels.Area) => panels.card(room, '#FFF0F3', '#F5B3C3'),
  sky: (room: panels.Area) => panels.card(room, '#EAF8FE', '#9FD6EF'),
  lilac: (room: panels.Area) => panels.card(room, '#F5F0FE', '#CDB6F2'),
};

export function panel(kind: keyof typeof PANELS): Recipe {
  return (room) => PANELS[kind](area(room, 96, kind === 'capsule' ? 44 : 96));
}

export function tab(chosen: boolean, text = '', tone: ToneName = 'yellow'): Recipe {
  return (room) => {
    const drawing = panels.tab(area(room, 104, 54), chosen, TONES[tone]);
    const { width, height } = drawing;
    const style = {
      size: height * (chosen ? 0.44 : 0.4),
      fill: chosen ? '#8A4A12' : '#8A5F3C',
      maxWidth: width * 0.78,
    };
    return { ...drawing, body: drawing.body + (text && lettering(text, width / 2, height * 0.68, style)) };
  };
}

/** Both states of a tab, as a strip: first unselected, then selected. */
export const tabs = (text = ''): Recipe => strip(tab(false, text), tab(true, text));

export function ribbon(text = '', tone: ToneName = 'pink'): Recipe {
  return (room) => {
    const drawing = panels.ribbon(area(room, Math.max(200, textWidth(text, 32) + 150), 64), TONES[tone]);
    const { width, height } = drawing;
    const scale = height / 64;
    const letters = captionText(text, width / 2 / scale, 39, 30, TONES[tone], width / scale - 90);
    return { ...drawing, body: drawing.body + (text && letters) };
  };
}

export const bar =
  (tone: ToneName): Recipe =>
  (room) =>
    panels.bar(area(room, 40, 16), TONES[tone]);
export const barBack = (): Recipe => (room) => panels.barBack(area(room, 44, 22));
export const bubble = (): Recipe => (room) => panels.speechBubble(area(room, 140, 70));
/** The bubble over a thing on a map. */
export const marker =
  (tone: ToneName): Recipe =>
  (room) =>
    panels.marker(area(room, 74, 83), TONES[tone]);
export const divider = (): Recipe => (room) => panels.divider(area(room, 200, 6));

/** A cell of the placement grid. */
export function cell(tone: ToneName): Recipe {
  const { light, base, line } = TONES[tone];
  return (room) =>
    square(room, 52, 45, shape('M14 2 H38 L50 22.5 L38 43 H14 L2 22.5 Z', [light, base], line, 2.5));
}

/** One flat colour, see-through where the opacity is below 1. */
export function plain(colour = INK, opacity = 1): Recipe {
  return (room) => {
    const { width, height } = area(room, 16, 16);
    return {
      width,
      height,
      body: `<rect width="${width}" height="${height}" fill="${colour}" opacity="${opacity}"/>`,
    };
  };
}

/** An invisible skin, for areas that only take taps. */
export const nothing = (): Recipe => plain('#fff', 0);

// Icons

/** An emoji of the set with the white edge of all icons, with or without a caption at its foot. */
export function icon(name: string, text = '', tone: ToneName = 'pink'): Recipe {
  return (room) => {
    const { width, height } = area(room, 84, 84);
    const side = Math.min(width, height);
    const edge = Math.min(8, side * 0.1);
    const body = sticker(
      likeness(name, edge, edge - 2, side - 2 * edge),
      side,
      side,
      Math.min(1.6, side * 0.02),
    );
    const letters = text && captionText(text, side / 2, side * 0.94, side * 0.29, TONES[tone], side - 6);
    return centred(width, height, side, side, body + letters);
  };
}

export const frame =
  (quality: number): Recipe =>
  (room) =>
    itemFrame(area(room, 100, 100), quality);

/** An item frame with an empty middle, to put over a picture. */
export const border =
  (quality: number): Recipe =>
  (room) =>
    itemFrame(area(room, 100, 100), quality, true);
export const ring =
  (quality: number): Recipe =>
  (room) =>
    square(room, 120, 120, headFrame(quality));

/** A round plate, with an emoji or empty. `tone` can also be a hue. */
export function plate(name: string, tone: ToneName | number = 'yellow'): Recipe {
  return (room) =>
    square(room, 100, 100, drawPlate(name, typeof tone === 'number' ? hueTone(tone) : TONES[tone]));
}

/** Icon of an action, such as those for another player: a round plate with the action's name at the foot. */
export function actionIcon(emoji: string, text: string, tone: ToneName): Recipe {
  return ({ width = 76, height = 84 }) => {
    const side = Math.min(width, height - 8);
    const sign = place(drawPlate(emoji, TONES[tone]), { x: (width - side) / 2, scale: side / 100 });
    const letters = captionText(text, width / 2, height - 5, 21, TONES[tone], width);
    return { width, height, body: sign + letters };
  };
}

/** A red dot, which marks new things. */
export function dot(
  tone: Tone = { light: '#FF8F99', base: '#FF5D6C', dark: '#E8475A', line: '#fff' },
): Recipe {
  return (room) =>
    square(room, 26, 26, disc(13, 13, 10.5, tone.base, tone.line, 3) + oval(10, 9.5, 2.6, 2.6, '#fff', 0.7));
}

// Numbers and strips

/** A strip of digits for numbers. `count` is for small counts on items. */
export function digits(
  look: ToneName | 'count' = 'yellow',
  height = 44,
  characters = '0123456789+-x/,.:%',
): Recipe {
  return (room) => {
    const list = [...(room.characters ?? characters)];
    const tall = room.height ?? height;
    const cell = room.width ? Math.round(room.width / list.length) : Math.round(tall * 0.62);
    return digitStrip(list, look === 'count' ? counting : shining(TONES[look]), cell, tall);
  };
}

/** Another recipe for each cell of a strip. The last one is also used for all cells after it. */
export function strip(...recipes: Recipe[]): Recipe {
  return (room) => recipes[Math.min(room.cell, recipes.length - 1)]({ ...room, cell: 0 });
}

/** Several recipes over one another, all centred. The first one sets the size. */
export function layers(ground: Recipe, ...above: Recipe[]): Recipe {
  return (room) => {
    const base = ground(room);
    const others = above.map((recipe) => {
      const drawing = recipe({ ...room, width: undefined, height: undefined });
      const scale = Math.min(1, (base.width * 0.9) / drawing.width, (base.height * 0.9) / drawing.height);
      const width = drawing.width * scale;
      const height = drawing.height * scale;
      return nested(drawing, (base.width - width) / 2, (base.height - height) / 2, width, height);
    });
    const { width, height } = base;
    return { width, height, body: nested(base, 0, 0) + others.join('') };
  };
}

/** The picture of another path, for example of a role or an item: `like('res/itemIcon/role/1400003.png')`. */
export function like(path: string): Recipe {
  return (room) => {
    const { width, height, body, view = [0, 0, width, height] } = draw(path);
    return square(room, width, height, nested({ width, height, body, view }, 0, 0));
  };
}

/** A background; the seed chooses its colours. */
export function scene(kind: SceneName, seed = kind as string): Recipe {
  return (room) => {
    const { width, height, body } = drawScene(kind, seed);
    return { width: room.width ?? width, height: room.height ?? height, view: [0, 0, width, height], body };
  };
}

/** A drawing of a fixed size, scaled to the skin's size and centred. */
function square(room: Room, width: number, height: number, body: string): Drawing {
  const { width: roomWidth = width, height: roomHeight = height } = room;
  return centred(Math.round(roomWidth), Math.round(roomHeight), width, height, body);
}

function centred(width: number, height: number, ownWidth: number, ownHeight: number, body: string): Drawing {
  const scale = Math.min(width / ownWidth, height / ownHeight);
  const x = (width - ownWidth * scale) / 2 / scale;
  const y = (height - ownHeight * scale) / 2 / scale;
  return { width, height, view: [-x, -y, width / scale, height / scale], body };
}
