import type { ViewDescription } from '#engine/view/ViewDescription';
import type { Place } from './Place';

/** For a node that is placed by its middle. */
export const MIDDLE = { anchorX: 0.5, anchorY: 0.5 } as const;

/** The picture of a place, which covers the stage around a screen. */
export const SCENE = { x: -145, width: 1624, height: 750, flanked: true } as const;

/** A picture that fills the field of that name. */
export const picture = <const Name extends string>(name: Name, place: Place) =>
  ({ type: 'Image', props: { ...place, var: name } }) as const;

/** A list whose cells are that view. */
export const listOf = <const Name extends string, const Cell extends ViewDescription>(
  name: Name,
  cell: Cell,
  place: Place,
) =>
  ({
    type: 'List',
    props: { ...place, var: name },
    child: [{ type: 'Box', props: { renderType: 'render', runtime: cell } }],
  }) as const;
