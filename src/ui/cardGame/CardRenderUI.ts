/*
 * Describes a card with two stacked sides and its two animations. In flip both sides narrow to
 * nothing and widen again, and the face vanishes at the turning point to uncover the back. In des
 * the back is hidden and the face shakes.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { BY_ITS_MIDDLE } from '../miniGame/parts';

export const CARD = { width: 100, height: 143 } as const;
/** The frames of `flip` at which one side of the card is fully visible. */
export const FLIP = { FACE: 0, BACK: 20 } as const;

/**
 * The face is the later child and covers the back while it is visible.
 */
const [BACK, FACE] = [1, 2];
const MIDDLE = { x: CARD.width / 2, y: CARD.height / 2 };
const SIDE = { ...CARD, ...BY_ITS_MIDDLE, ...MIDDLE } as const;
/**
 * Frame 10, where the width is zero, so the change of side cannot be seen.
 */
const EDGE_ON = FLIP.BACK / 2;
const JITTER_FRAMES = 24;

const scaleX = [
  { index: FLIP.FACE, value: 1, tween: true },
  { index: EDGE_ON, value: 0, tween: true },
  { index: FLIP.BACK, value: 1 },
];
/**
 * Must switch at the same frame as the zero in scaleX, or the picture would jump.
 */
const visible = [
  { index: FLIP.FACE, value: true },
  { index: EDGE_ON, value: false },
];
/**
 * The offsets repeat: around 50, [0, 2, -2, 2] gives 50, 52, 48, 52, 50. The card ends at rest
 * because frame 24 is a multiple of the four offsets and the first is 0.
 */
const jitter = (middle: number, offsets: number[]) =>
  Array.from({ length: JITTER_FRAMES + 1 }, (_, index) => ({
    index,
    value: middle + offsets[index % offsets.length],
    tween: true,
  }));

export const CardRenderUI = {
  type: 'Box',
  props: CARD,
  child: [
    { type: 'Image', compId: BACK, props: { ...SIDE, skin: 'cardGame/mcBack.png' } },
    { type: 'Image', compId: FACE, props: { ...SIDE, var: 'imgCard' } },
  ],
  animations: [
    {
      name: 'flip',
      frameRate: 60,
      nodes: [
        { target: BACK, keyframes: { scaleX } },
        { target: FACE, keyframes: { scaleX, visible } },
      ],
    },
    {
      name: 'des',
      frameRate: 60,
      nodes: [
        { target: BACK, keyframes: { visible: [{ index: 0, value: false }] } },
        {
          target: FACE,
          keyframes: { x: jitter(MIDDLE.x, [0, 2, -2, 2]), y: jitter(MIDDLE.y, [0, 3, -2, -5]) },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
