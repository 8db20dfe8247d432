/*
 * Describes the screen that presents a drawn piece, as three layers of the same size. `boxMain`
 * has the mirror and the card with the new piece, `boxSuit` has the picture for a complete suit
 * and starts hidden, and `boxAni` has the intro. As the last child, `boxAni` is drawn over the
 * other two. The animation `ani1` fades only the backdrop of the intro, not the skeleton `ani` in
 * front of it, so hiding the layer is left to the code that plays it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, SCENE } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The view and its three layers share this size, so coordinates mean the same in each layer. The
 * middle is at 667, 375.
 */
const STAGE = { width: 1334, height: 750 } as const;
/** The card with the new piece, and the piece's place on it. */
const CARD = { x: 820, width: 400 } as const;
/**
 * The horizontal middle of the card, 820 + 400 / 2 = 1020. The plate, the piece and two of the
 * skeletons are stacked on this point, so they have to move together.
 */
const PIECE = { x: 1020, y: 264 } as const;
/**
 * The filling and its mask share this size, so that the full mask shows the whole filling. It
 * leaves an even rim of 3 inside the bar's back: 248 - 2 * 3 = 242 and 26 - 2 * 3 = 20.
 */
const BAR = { width: 242, height: 20 } as const;
/**
 * Links the intro's backdrop to `ani1`: its `compId` and the animation's `target` have to be
 * equal, or the fade would not reach the picture.
 */
const INTRO_BACKDROP = 1;

/**
 * A single row of hearts. Because of `anchorX`, the x of the place is the row's middle, not its
 * left edge: 200 is half of the card's width, and 1080 is the middle of `txtSuit1`, 880 + 400 / 2.
 */
const hearts = <const Name extends string>(name: Name, place: Place) =>
  ({
    type: 'List',
    props: { ...place, var: name, anchorX: 0.5, repeatY: 1, spaceX: 4 },
    child: [
      { type: 'Image', props: { renderType: 'render', skin: 'drawReward/heart.png', width: 42, height: 42 } },
    ],
  }) as const;

/**
 * Used in both `boxMain` and `boxSuit`, so the prompt stays at the same spot when one layer
 * replaces the other. It has no `var`, and is shown or hidden only with its layer.
 */
const tapToGoOn = {
  type: 'Image',
  props: { skin: 'drawReward/goOn.png', x: 1020, y: 690, ...MIDDLE },
} as const;

/**
 * `txtCaptions` and `boxProgress` cover the same inset, so only one of them can be readable at a
 * time. In `ani1`, at 30 frames a second, the backdrop fades in for one second, stays until frame
 * 120, which is labelled `over`, and is gone at frame 145, after about 4.8 seconds.
 */
export const DrawRewardModuleUI = {
  type: 'View',
  props: STAGE,
  child: [
    {
      type: 'Box',
      props: { ...STAGE, var: 'boxMain' },
      child: [
        { type: 'Image', props: { ...SCENE, skin: 'unpack/drawReward/bg.png' } },
        {
          type: 'Image',
          props: { ...MIDDLE, skin: 'unpack/drawReward/mirror.png', x: 420, y: 375, width: 700, height: 700 },
        },
        {
          type: 'Image',
          props: {
            ...MIDDLE,
            var: 'imgPos',
            skin: 'unpack/drawReward/frame.png',
            x: 420,
            y: 375,
            width: 730,
            height: 730,
          },
        },
        ground('window', { ...CARD, y: 110, height: 530 }),
        { type: 'Image', props: { skin: 'drawReward/title.png', x: 850, y: 80, width: 340, height: 72 } },
        {
          type: 'Image',
          props: { ...MIDDLE, ...PIECE, skin: 'drawReward/plate.png', width: 190, height: 190 },
        },
        { type: 'SkeletonPlayer', props: { ...PIECE, url: 'unpack/drawReward/parts.sk' } },
        { type: 'Image', props: { ...MIDDLE, ...PIECE, var: 'imgCloth', width: 140, height: 140 } },
        { type: 'SkeletonPlayer', props: { ...PIECE, var: 'aniBall', url: 'unpack/drawReward/Bubble.sk' } },
        {
          type: 'SkeletonPlayer',
          props: { var: 'aniNew', x: 1110, y: 196, url: 'unpack/drawReward/new.sk' },
        },
        label('txtName', { ...CENTRED, ...CARD, y: 372, fontSize: 32 }),
        ground('inset', { x: 854, y: 430, width: 332, height: 176 }),
        label('txtCaptions', {
          ...CENTRED,
          x: 874,
          y: 430,
          width: 292,
          height: 176,
          leading: 8,
          wordWrap: true,
        }),
        {
          type: 'Box',
          props: { ...CARD, var: 'boxProgress', y: 430, height: 176 },
          child: [
            label('txtSuit', { ...CENTRED, y: 20, width: CARD.width, fontSize: 26, color: INK.soft }),
            hearts('listStar', { x: 200, y: 60 }),
            {
              type: 'Image',
              props: { skin: 'drawReward/barBack.png', x: 47, y: 121, width: 248, height: 26 },
            },
            {
              type: 'Image',
              props: { ...BAR, skin: 'drawReward/bar.png', x: 50, y: 124 },
              child: [{ type: 'Rect', props: { ...BAR, var: 'imgMask', renderType: 'mask' } }],
            },
            label('txtNum', { x: 292, y: 122, width: 30, align: 'right' }),
            words('/', { x: 323, y: 122 }),
            label('txtTotal', { x: 335, y: 122 }),
          ],
        },
        tapToGoOn,
      ],
    },
    {
      type: 'Box',
      props: { ...STAGE, var: 'boxSuit', visible: false },
      child: [
        { type: 'Image', props: { ...SCENE, skin: 'unpack/drawReward/suitBg.png' } },
        {
          type: 'Image',
          props: {
            ...MIDDLE,
            skin: 'alert/rays.png',
            x: 667,
            y: 375,
            width: 640,
            height: 640,
            scaleX: 1.5,
            scaleY: 1.5,
          },
        },
        { type: 'Image', props: { skin: 'drawReward/complete.png', x: 70, y: 70, width: 340, height: 72 } },
        label('txtSuit1', { ...outlined('pink', 44), ...CENTRED, x: 880, y: 320, width: 400 }),
        hearts('listStar1', { x: 1080, y: 390 }),
        tapToGoOn,
      ],
    },
    {
      type: 'Box',
      props: { ...STAGE, var: 'boxAni' },
      child: [
        {
          type: 'Image',
          compId: INTRO_BACKDROP,
          props: { ...SCENE, skin: 'unpack/drawReward/introBg.png' },
        },
        {
          type: 'SkeletonPlayer',
          props: {
            var: 'ani',
            x: 667,
            y: 375,
            url: 'unpack/spirittree/getSpiritKing.sk',
          },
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
          target: INTRO_BACKDROP,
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
  ],
} as const satisfies ViewDescription;
