// Common parts of the wardrobe and the clothing store.
import { emptyNote } from '../commonUI/emptyNote';
import type { Place } from '../commonUI/Place';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** The window beside the doll. */
export const rack = [
  ground('window', { x: 510, y: 86, width: 644, height: 650 }),
  ground('inset', { x: 530, y: 106, width: 604, height: 610 }),
] as const;

/** A list that fills the window. */
export const rackList = <const Name extends string, const Cell>(name: Name, cell: Cell, columns: number) =>
  ({
    type: 'List',
    props: {
      var: name,
      x: 538,
      y: 114,
      width: 588,
      height: 594,
      repeatX: columns,
      spaceX: 9,
      spaceY: 9,
      vScrollBarSkin: '',
    },
    child: [{ type: 'Box', props: { renderType: 'render', runtime: cell } }],
  }) as const;

export const emptyRack = (text: string) =>
  emptyNote('txtEmpty', text, { x: 538, y: 114, width: 588, height: 560 });

export const tabColumn = (y: number) =>
  ({ type: 'Panel', props: { var: 'boxTabCon', x: 1157, y, width: 173, height: 740 - y } }) as const;

const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** A cell's ground, and the frame that it has while it is chosen. */
export const card = ground('paper', WHOLE);
export const chosenFrame = {
  type: 'Image',
  props: { ...WHOLE, var: 'imgSelect', skin: 'clothTab/chosen.png', sizeGrid: '24,24,24,24' },
} as const;

/** The round light behind a piece, which `showQuality` colours. */
export const halo = (y: number, side: number) =>
  ({ type: 'Image', props: { var: 'imgHalo', centerX: 0, y, width: side, height: side } }) as const;

/** A row with one star or heart for each grade of quality. */
export const qualityRow = <const Name extends string>(name: Name, skin: string, place: Place) =>
  ({
    type: 'List',
    props: { repeatY: 1, spaceX: 1, ...place, var: name },
    child: [{ type: 'Image', props: { renderType: 'render', skin, width: 22, height: 22 } }],
  }) as const;

export const nameLine = (place: Place) =>
  label('txtName', { ...CENTRED, left: 6, right: 6, height: 30, overflow: 'hidden', ...place });

/** The props of the box around everything in a cell. The animation `PRESS` shrinks this box. */
export const pressed = (width: number, height: number) =>
  ({ x: width / 2, y: height / 2, width, height, anchorX: 0.5, anchorY: 0.5 }) as const;

const PULSE = [
  { index: 0, value: 1, tween: true },
  { index: 2, value: 0.95, tween: true },
  { index: 4, value: 1 },
] as const;

/** Shrinks the node whose `compId` is 1, and brings it back. */
export const PRESS = {
  name: 'ani1',
  frameRate: 24,
  nodes: [{ target: 1, keyframes: { scaleX: PULSE, scaleY: PULSE } }],
} as const;

/** A round button with its name at the foot. */
export const roundButton = <const Name extends string>(name: Name, skin: string, place: Place) =>
  ({
    type: 'VelaButton',
    props: { skin, width: 88, height: 96, isScale: true, sound: 'normal', ...place, var: name },
  }) as const;
