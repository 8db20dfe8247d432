/*
 * Shows a dimmed screen with a ring of twelve petals, a picture bobbing in the middle and a line
 * of text below. Petals and their movements are built from the same list of indices and meet
 * through compId, so both must keep the same numbering. One round takes 60 frames, 2.5 seconds at
 * 24 frames a second, and ends in the state it began with.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/** The distance of the petals from the middle of their ring, and how far each moves out in its turn. */
const RADIUS = 84;
const BULGE = 10;
/**
 * The petals take the ids 10 to 21, which keeps them apart from id 1 of the bobbing picture.
 */
const FIRST_PETAL = 10;
const PETALS = Array.from({ length: 12 }, (_, index) => index);

/**
 * Each Box turns about the middle of the ring while its picture sits at a negative y inside it.
 * Changing only y therefore moves a petal straight outwards, whatever its angle.
 */
const petals = PETALS.map((index) => ({
  type: 'Box' as const,
  props: { x: 672, y: 330, rotation: index * 30 },
  child: [
    {
      type: 'Image' as const,
      props: { skin: 'loading/landing1.png', y: -RADIUS, width: 34, height: 44, anchorX: 0.5, anchorY: 0.5 },
      compId: FIRST_PETAL + index,
    },
  ],
}));

/**
 * The petals move out one after the other, every five frames. The movement runs round the ring without a gap between
 * the last petal and the first.
 */
const ripples = PETALS.map((index) => {
  // Petal 3 starts at frame 15, is furthest out at 20 and is back at 25, just as petal 4 is
  // furthest out.
  const start = index * 5;
  const out = { index: start + 5, value: -RADIUS - BULGE, tween: true };
  const rest = (frame: number) => ({ index: frame, value: -RADIUS, tween: true });
  const isLast = index === PETALS.length - 1;
  // The last petal starts at 55 and would return at 65, past the end at 60. Its return is put at
  // frames 0 to 5 instead, and it begins and ends at -94, so a repeat shows no jump.
  const y = isLast ? [{ ...out, index: 0 }, rest(5), rest(start), out] : [rest(start), out, rest(start + 10)];
  return { target: FIRST_PETAL + index, keyframes: { y } };
});

export const LoadingSmallUI = {
  type: 'View',
  props: { width: 1344, height: 750, mouseEnabled: true },
  child: [
    {
      type: 'Rect',
      props: { var: 'shade', x: -330, y: -500, width: 2000, height: 1750, fillColor: '#000000', alpha: 0.5 },
    },
    ...petals,
    {
      type: 'Image',
      props: {
        skin: 'loading/landing3.png',
        x: 672,
        y: 334,
        width: 64,
        height: 64,
        anchorX: 0.5,
        anchorY: 0.5,
      },
    },
    {
      type: 'Image',
      props: {
        skin: 'loading/landing2.png',
        x: 672,
        y: 312,
        width: 48,
        height: 48,
        anchorX: 0.5,
        anchorY: 0.5,
      },
      compId: 1,
    },
    {
      type: 'Label',
      props: {
        var: 'txt',
        y: 460,
        width: 1344,
        align: 'center',
        fontSize: 30,
        bold: true,
        color: '#f4f4f4',
      },
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 24,
      nodes: [
        ...ripples,
        {
          target: 1,
          keyframes: {
            y: [
              { index: 0, value: 312, tween: true },
              { index: 10, value: 309, tween: true },
              { index: 20, value: 312, tween: true },
              { index: 30, value: 309, tween: true },
              { index: 40, value: 312, tween: true },
              { index: 50, value: 309, tween: true },
              { index: 60, value: 312 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
