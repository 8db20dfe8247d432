import type { Place } from '../commonUI/Place';

/** The window's frame. Every panel is laid out from its top left corner. */
export const FRAME = { width: 1080, height: 622 } as const;

export const picture = (name: string, place: Place) =>
  ({ type: 'Image', props: { skin: `activity/${name}.png`, ...place } }) as const;

/** A picture that code shows, hides or changes. */
export const mark = <const Name extends string>(field: Name, name: string, place: Place) =>
  ({ type: 'Image', props: { skin: `activity/${name}.png`, ...place, var: field } }) as const;

/** The stamp on a claimed reward. Placed by its middle, like the button that it replaces. */
export const stamp = <const Name extends string>(field: Name, place: Place) =>
  mark(field, 'claimed', { width: 134, height: 82, anchorX: 0.5, anchorY: 0.5, ...place });
