// Decorations for the windows of offers and packs.
import { INK, TONES, type ToneName } from './colour';
import { figure, half } from './compositions';
import { lettering } from './lettering';
import { likeness } from './likeness';
import { inSuit, sexOf } from './people/cast';
import { like, type Recipe } from './recipes';
import {
  clipped,
  type Drawing,
  disc,
  glow,
  gradient,
  nested,
  oval,
  place,
  rounded,
  shape,
  sticker,
} from './svg';

/** A part of a card. It gets the size of the card, and returns SVG elements. */
export type Part = (width: number, height: number) => string;

const RAYS = 14;
/** Smaller cards get no sparkles, since these would cover the text. */
const SPARKLES_FROM = 240;
const SPARKLES = [
  [0.1, 0.16, 1],
  [0.88, 0.1, 0.8],
  [0.93, 0.46, 1.1],
  [0.07, 0.62, 0.7],
  [0.84, 0.8, 0.6],
];

const sparkle = (x: number, y: number, scale: number) =>
  place(shape('M0 -12 Q2 -2 12 0 Q2 2 0 12 Q-2 2 -12 0 Q-2 -2 0 -12Z', '#FFFFFF'), { x, y, scale });

/** A card with parts on it, lit from a point. The point is given as shares of the card's width and height. */
export function lit(tone: ToneName, [atX, atY]: [number, number], ...parts: Part[]): Recipe {
  return ({ width = 200, height = 200 }) => {
    const { light, base, dark } = TONES[tone];
    const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 20 };
    // If the light begins far above the card, the rasteriser loses the pictures below it on the same sheet.
    const reach = Math.min(Math.max(width, height), 330, height * (1 + atY));
    const fade = glow(
      [
        [0, '#FFFFFF', 0.9],
        [1, '#FFFFFF', 0],
      ],
      { x: 0.5, y: 0.5, radius: 0.5 },
    );
    const beam = gradient(
      [
        [0, '#FFFFFF', 0.5],
        [1, '#FFFFFF', 0],
      ],
      true,
    );
    const ray = `<path d="M0 0 L${reach} ${-reach / 9} V${reach / 9}Z" fill="${beam.url}"/>`;
    const rays = Array.from({ length: RAYS }, (_, index) => place(ray, { rotate: (360 * index) / RAYS }));
    const shine = place(rays.join('') + disc(0, 0, reach * 0.6, fade.url), {
      x: width * atX,
      y: height * atY,
    });
    const body = [
      fade.definition + beam.definition,
      rounded(box, [light, light, base]),
      clipped(shine, rounded(box, '#000')),
      ...(Math.min(width, height) < SPARKLES_FROM ? [] : SPARKLES).map(([x, y, scale]) =>
        sparkle(width * x, height * y, scale),
      ),
      rounded(box, 'none', dark, 2.5),
      ...parts.map((part) => part(width, height)),
    ];
    return { width, height, body: body.join('') };
  };
}

/** Parts without a background. */
export const loose =
  (...parts: Part[]): Recipe =>
  ({ width = 200, height = 200 }) => ({
    width,
    height,
    body: parts.map((part) => part(width, height)).join(''),
  });

export const podium: Part = (width, height) =>
  oval(width / 2, height - 36, width * 0.36, 22, '#000', 0.08) +
  oval(width / 2, height - 42, width * 0.36, 22, '#fff', 0.85);

/** An emoji with the white edge of all icons. `x` and `y` are its upper left corner. */
export const thing =
  (name: string, x: number, y: number, size: number): Part =>
  (width, height) =>
    sticker(likeness(name, x, y, size), width, height);

/** Another drawing as a part. `x` and `y` are its upper left corner. */
export const inset =
  (drawing: () => Drawing, x: number, y: number, width: number, height = width): Part =>
  () =>
    nested(drawing(), x, y, width, height);

/** The icon of an item, or that of a suit for the given sex. */
export const iconOfItem = (id: number, sex?: number) => (): Drawing =>
  like(`res/itemIcon/${sex ? `suits/${sexOf(sex)}` : 'item'}/${id}.png`)({ corner: 0, cell: 0, cells: 1 });

/** Shining letters, centred at `x`. */
export const headline =
  (text: string, x: number, baseline: number, size: number, tone: ToneName): Part =>
  (width) =>
    lettering(text, x, baseline, {
      size,
      fill: ['#FFFFFF', '#FFFFFF', TONES[tone].light],
      line: TONES[tone].line,
      lineWidth: size * 0.08,
      spacing: 2,
      maxWidth: 2 * Math.min(x, width - x) - 16,
    });

export const line =
  (text: string, x: number, baseline: number, size: number): Part =>
  () =>
    lettering(text, x, baseline, { size, fill: INK });

/** A white plate for words. */
export const sheet =
  (x: number, y: number, width: number, height: number): Part =>
  () =>
    rounded({ x, y, width, height, radius: 16 }, '#FFFFFF', undefined, 0, 0.8);

const fitted =
  (drawing: () => Drawing): Recipe =>
  ({ width, height }) => {
    const own = drawing();
    return { ...own, width: width ?? own.width, height: height ?? own.height };
  };

export const wearing = (suitId: number, sex: number) => () => figure(inSuit(suitId, sexOf(sex)));
const upperHalf = (suitId: number, sex: number) => () => half(inSuit(suitId, sexOf(sex)));

/** A person in a suit, as large as the skin: the whole figure, or down to the waist. */
export const model = (suitId: number, sex: number) => fitted(wearing(suitId, sex));
export const bust = (suitId: number, sex: number) => fitted(upperHalf(suitId, sex));

/** Rubber stamp with a text, for rewards that were handed over. */
export const stamp =
  (text: string): Recipe =>
  ({ width = 150, height = 92 }) => {
    const { line: ink } = TONES.pink;
    const frame = rounded({ x: -62, y: -25, width: 124, height: 50, radius: 14 }, '#FFF5F8', ink, 4);
    const mark = frame + lettering(text, 0, 11, { size: 31, fill: ink, spacing: 2 });
    return { width, height, view: [-75, -46, 150, 92], body: place(mark, { rotate: -10 }) };
  };
