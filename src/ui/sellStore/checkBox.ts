import type { Place } from '../commonUI/Place';

/** A check box, and the mark that is visible while it is ticked. */
export const checkBox = <const Box extends string, const Mark extends string>(
  box: Box,
  mark: Mark,
  place: Place,
) =>
  ({
    type: 'Image',
    props: { skin: 'sellStore/box.png', width: 52, height: 52, ...place, var: box },
    child: [
      { type: 'Image', props: { var: mark, skin: 'sellStore/tick.png', x: 5, y: 5, width: 42, height: 42 } },
    ],
  }) as const;
