import type { Place } from './Place';

const LOOK = { width: 14, sizeGrid: '10,0,10,0' } as const;

/** An upright track, 14 wide, with the thumb that `followScroll` moves in it. */
export const scrollTrack = <const Track extends string, const Thumb extends string>(
  track: Track,
  thumb: Thumb,
  place: Place,
  thumbHeight = 74,
) =>
  ({
    type: 'Image',
    props: { ...LOOK, skin: 'commonUI/scrollTrack.png', ...place, var: track },
    child: [
      {
        type: 'Image',
        props: { ...LOOK, skin: 'commonUI/scrollThumb.png', height: thumbHeight, var: thumb },
      },
    ],
  }) as const;
