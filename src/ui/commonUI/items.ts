import { CostLineUI } from './CostLineUI';
import type { Place } from './Place';
import { itemWithLetters } from './RewardItemUI';

/** The letters of smaller cells are enlarged, so that they are as large as in a cell of this scale. */
const LEGIBLE = 0.9;
/** Limit on that enlargement, as a factor. */
const LARGEST = 1.4;

const scaled = (scale: number) => ({ scaleX: scale, scaleY: scale });
const itemAt = (scale: number) => itemWithLetters(Math.max(1, Math.min(LEGIBLE / scale, LARGEST)));

/** An item in its frame, 152 × 172 before scaling, which `showItem` fills. */
export const itemCell = <const Name extends string>(name: Name, place: Place, scale = 1) =>
  ({ type: 'Box', props: { ...scaled(scale), ...place, var: name, runtime: itemAt(scale) } }) as const;

/**
 * A list of such cells, which `showItems` fills. It has one row unless `place` sets `repeatX`. The list is scaled as a
 * whole.
 */
export const itemList = <const Name extends string>(name: Name, place: Place, scale = 1) =>
  ({
    type: 'List',
    props: { ...scaled(scale), ...('repeatX' in place ? {} : { repeatY: 1 }), ...place, var: name },
    child: [{ type: 'Box', props: { renderType: 'render', runtime: itemAt(scale) } }],
  }) as const;

/** A price, 180 × 44, which `showCost` fills. */
export const costLine = <const Name extends string>(name: Name, place: Place) =>
  ({ type: 'Box', props: { ...place, var: name, runtime: CostLineUI } }) as const;
