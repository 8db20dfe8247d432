import { button } from '../commonUI/controls';
import type { Place } from '../commonUI/Place';
import { CENTRED, outlined, words } from '../commonUI/text';
import { ground, paper } from '../commonUI/windowParts';

export const BY_ITS_MIDDLE = { anchorX: 0.5, anchorY: 0.5 } as const;
export const START_PANEL = { width: 836, height: 583 } as const;
/** The place of the picture in a start panel. The rules follow below it. */
export const SKETCH = { x: 310, y: 74, width: 470, height: 200 } as const;
export const RULE = { width: 470, height: 58 } as const;

/** Large golden digits, placed by their middle. */
export const figures = <const Name extends string>(name: Name, place: Place) =>
  ({
    type: 'FontClip',
    props: {
      skin: 'miniGame/digits.png',
      sheet: '0123456789:',
      spaceX: -5,
      ...BY_ITS_MIDDLE,
      ...place,
      var: name,
    },
  }) as const;

/** A number with its caption on a plate of 300 × 60. `x` is the middle of the plate. */
export const counter = <const Name extends string>(name: Name, caption: string, x: number) =>
  ({
    type: 'Box',
    props: { x: x - 150, y: 6, width: 300, height: 60 },
    child: [
      ground('cream', { width: 300, height: 60 }),
      words(caption, { ...CENTRED, x: 14, width: 120, height: 58, fontSize: 26 }),
      figures(name, { x: 208, y: 29 }),
    ],
  }) as const;

/** The aim of a game, in one line at the bottom of the screen. */
export const hint = (text: string, x: number) =>
  words(text, { ...outlined('green', 21), ...CENTRED, x: x - 500, y: 712, width: 1000, height: 34 });

export const speechBubble = (place: Place) =>
  ({ type: 'Image', props: { skin: 'miniGame/bubble.png', sizeGrid: '26,26,40,70', ...place } }) as const;

const rule = (skin: string, index: number, count: number) =>
  ({
    type: 'Image',
    props: { ...RULE, skin, x: SKETCH.x, y: 282 + (index + 0.5) * (180 / count) - RULE.height / 2 },
  }) as const;

/** The window before a game: its host with two lines of text, room for a picture, the rules, and `btnStart`. */
export const startWindow = (
  title: string,
  host: number,
  speech: readonly [string, string],
  rules: string[],
) =>
  [
    paper,
    { type: 'Image', props: { skin: title, centerX: 0, y: -30, width: 360, height: 72 } },
    ground('inset', { x: 290, y: 58, width: 510, height: 414 }),
    { type: 'Image', props: { skin: `res/itemUI/role/${host}.png`, x: 22, y: 148, width: 270, height: 405 } },
    {
      type: 'Box',
      props: { var: 'boxSpeech', x: 42, y: 58, width: 236, height: 112 },
      child: [speechBubble({ width: 236, height: 112 })],
    },
    words(speech[0], { ...CENTRED, x: 42, y: 74, width: 236, height: 32 }),
    words(speech[1], { ...CENTRED, x: 42, y: 106, width: 236, height: 32 }),
    { type: 'Box', child: rules.map((skin, index) => rule(skin, index, rules.length)) },
    button('btnStart', '开始游戏', 'green', { x: 545, y: 516, width: 220, sound: 'sure' }),
  ] as const;

/** The place where a demonstration plays, and the button that appears after it. */
export const howTo = (x: number, y: number) =>
  [
    { type: 'Box', props: { var: 'boxShow', x, y, width: 0, height: 0 } },
    button('btnStart', '开始', 'green', { x, y: 678, width: 254, visible: false }),
  ] as const;
