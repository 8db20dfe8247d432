import { decor } from '../adventure/parts';
import type { Place } from '../commonUI/Place';

export const SCREEN = { width: 1334, height: 750, mouseThrough: true } as const;

/** The three areas to the right of the tabs. Each state of a team fills them differently. */
export const MAP_WINDOW = { x: 304, y: 206, width: 969, height: 369 } as const;
export const ABOVE_MAP = { x: 298, y: 82, width: 981, height: 114 } as const;
export const BELOW_MAP = { x: 298, y: 585, width: 981, height: 138 } as const;

/** A picture whose left and right ends fit together. */
export const BIG_MAP = { width: 2200, height: MAP_WINDOW.height } as const;

export const skinOf = (name: string) => `adventureMission/${name}.png`;

/** The title of an area, placed by its middle. */
export const title = (text: string, place: Place) =>
  decor(skinOf(text), { anchorX: 0.5, anchorY: 0.5, ...place });

/** A progress bar. `name` is its filling, whose width shows the progress. */
export const gauge = <const Name extends string>(name: Name, place: Place & { width: number }) => {
  const look = { height: 20, sizeGrid: '0,10,0,10', ...place };
  return [
    decor(skinOf('barBack'), look),
    { type: 'Image', props: { ...look, var: name, skin: skinOf('bar') } },
  ] as const;
};
