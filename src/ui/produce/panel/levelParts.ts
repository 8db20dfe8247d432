import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** The width of the level panels for workshops and flowers. */
export const WIDTH = 780;

const ROWS = [222, 266] as const;
const cell = { height: 36, valign: 'middle' } as const;

/** The picture, the name, the level and the description. */
export const portrait = <const Name extends string>(name: Name) =>
  [
    ground('cream', { x: 44, y: 60, width: 134, height: 134 }),
    { type: 'Image', props: { var: 'imgIcon', x: 56, y: 72, width: 110, height: 110 } },
    label(name, { ...cell, x: 200, y: 68, fontSize: 28, bold: true }),
    label('txtLv', { ...cell, x: 480, y: 68, width: 190, align: 'right', color: INK.good, bold: true }),
    label('txtDes', { x: 200, y: 120, width: 530, wordWrap: true, leading: 8, color: INK.soft }),
    { type: 'VelaButton', props: { var: 'btnTips', skin: 'produce/info.png', x: 708, y: 86, isScale: true } },
  ] as const;

/** The captions of the two rows of values, and the arrow from the current level to the next. */
export const comparison = (time: string, yields: string) =>
  [
    ground('inset', { x: 36, y: 206, width: WIDTH - 72, height: 112 }),
    { type: 'Image', props: { skin: 'produce/clock.png', x: 62, y: ROWS[0] + 3, width: 30, height: 30 } },
    words(time, { ...cell, x: 100, y: ROWS[0] }),
    { type: 'Image', props: { skin: 'produce/stack.png', x: 62, y: ROWS[1] + 3, width: 30, height: 30 } },
    words(yields, { ...cell, x: 100, y: ROWS[1] }),
    { type: 'Image', props: { skin: 'produce/arrow.png', x: 470, y: 240, width: 40, height: 44 } },
  ] as const;

const value = { ...CENTRED, width: 200, height: 36, bold: true } as const;
export const current = <const Name extends string>(name: Name, row: 0 | 1) =>
  label(name, { ...value, x: 262, y: ROWS[row] });
export const next = <const Name extends string>(name: Name, row: 0 | 1) =>
  label(name, { ...value, x: 520, y: ROWS[row], color: INK.good });

/** The requirement for the next level, with a mark in front of it. */
export const demand = <const Mark extends string, const Text extends string>(mark: Mark, text: Text) =>
  [
    { type: 'Image', props: { var: mark, x: 56, y: 328, width: 40, height: 44 } },
    { type: 'HTMLDivElement', props: { var: text, x: 120, y: 337, width: 600, fontSize: 22 } },
  ] as const;

/** The values of the last level, above everything else. */
export const preview = (time: string, yields: string) =>
  ({
    type: 'Box',
    props: { var: 'mcTips', x: 346, y: 116, width: 390, height: 160, visible: false },
    child: [
      ground('sky', { width: 390, height: 160 }),
      label('txtMaxName', { ...cell, x: 24, y: 16, fontSize: 24, bold: true }),
      label('txtMaxLv', { ...cell, x: 246, y: 16, width: 120, align: 'right', color: INK.good }),
      words(time, { ...cell, x: 24, y: 62 }),
      label('txtMaxTime', { ...cell, x: 186, y: 62, bold: true }),
      words(yields, { ...cell, x: 24, y: 104 }),
      label('txtMaxNum', { ...cell, x: 186, y: 104, bold: true }),
    ],
  }) as const;
