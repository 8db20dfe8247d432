/*
 * Shows one prize in the middle of the stage and, in a box drawn above it, a full-screen skeleton
 * animation on a fading backdrop. Two timelines drive it: ani1 fades the backdrop and aniCard
 * enlarges the card. A timeline finds its node by compId, so the ids in the tree and in the
 * targets must stay equal.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE } from '../commonUI/nodes';
import { CENTRED, label, outlined } from '../commonUI/text';

const STAGE = { width: 1334, height: 750 } as const;
/**
 * The glow skeleton and the card picture share this point. The item picture uses its x but sits at
 * y 336, 20 higher.
 */
const CARD = { x: 667, y: 356 } as const;
/**
 * The name plate and the name take the same rectangle, so the text stays on its plate when this
 * moves.
 */
const COLUMN = { x: 882, y: 150, width: 124, height: 420 } as const;
/**
 * Ids must differ within the view. In ani1, BACKDROP fades in over frames 0 to 30, holds to 120,
 * where the label over marks the start of the fade-out, and is gone at 145, about 4.8 seconds at
 * 30 frames per second.
 */
const [BACKDROP, MAIN] = [1, 2];

/**
 * Used for both scaleX and scaleY, so the card keeps its proportions. It grows from 0.4,
 * overshoots because of backOut, and settles at 1 on frame 12, which is 0.4 seconds.
 */
const swelling = [
  { index: 0, value: 0.4, tween: true, tweenMethod: 'backOut' },
  { index: 12, value: 1 },
] as const;

/** A single prize on its card, and the entrance animation of a fairy. */
export const OncePanelUI = {
  type: 'View',
  props: STAGE,
  child: [
    { type: 'SkeletonPlayer', props: { ...CARD, var: 'imgBgAni', url: 'unpack/spirittree/getOne.sk' } },
    {
      type: 'Box',
      compId: MAIN,
      props: { ...STAGE, ...MIDDLE, var: 'boxMain', x: 667, y: 375 },
      child: [
        { type: 'Image', props: { ...MIDDLE, ...CARD, var: 'imgBg', width: 720, height: 720 } },
        { type: 'Image', props: { ...MIDDLE, var: 'mcItemImg', x: CARD.x, y: 336 } },
        { type: 'Image', props: { ...COLUMN, skin: 'spirittree/namePlate.png' } },
        label('txtName', { ...CENTRED, ...COLUMN, fontSize: 33, leading: 8 }),
        label('txtDecomp', { ...CENTRED, ...outlined('yellow', 32), y: 690, width: STAGE.width }),
      ],
    },
    {
      type: 'Box',
      props: { ...STAGE, var: 'boxKing' },
      child: [
        {
          type: 'Image',
          compId: BACKDROP,
          props: { skin: 'spirittree/bp.png', x: -333, width: 2000, height: 750 },
        },
        {
          type: 'SkeletonPlayer',
          props: { var: 'aniKing', x: 667, y: 375, url: 'unpack/spirittree/getSpiritKing.sk' },
        },
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 30,
      nodes: [
        {
          target: BACKDROP,
          keyframes: {
            alpha: [
              { index: 0, value: 0, tween: true },
              { index: 30, value: 1 },
              { index: 120, value: 1, tween: true, label: 'over' },
              { index: 145, value: 0 },
            ],
          },
        },
      ],
    },
    {
      name: 'aniCard',
      frameRate: 30,
      nodes: [{ target: MAIN, keyframes: { scaleX: swelling, scaleY: swelling } }],
    },
  ],
} as const satisfies ViewDescription;
