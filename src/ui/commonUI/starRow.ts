import type { Place } from './Place';

/** A role's five stars, 200 × 40 before scaling, which `showStars` fills. */
export const starRow = <const Name extends string>(name: Name, place: Place, scale = 1) =>
  ({
    type: 'List',
    props: { scaleX: scale, scaleY: scale, repeatX: 5, repeatY: 1, ...place, var: name },
    child: [
      {
        type: 'Clip',
        props: { renderType: 'render', skin: 'commonRes/roleStar.png', clipX: 3, width: 40, height: 40 },
      },
    ],
  }) as const;
