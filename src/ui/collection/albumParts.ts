import { SCENE } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { screenHead } from '../commonUI/windowParts';

export const PAGE = { width: 1334, height: 750 } as const;

export const ornament = (skin: string, place: Place) =>
  ({ type: 'Image', props: { skin, ...place } }) as const;

/**
 * The open album with its title. It comes first among a page's children. The page's contents go between x = 104 and
 * 1260 and between y = 118 and 706. The module moves `btnClose` to the edge of the screen.
 */
export const albumPage = (title: string, backSkin = 'commonUI/back.png') =>
  [
    ornament('unpack/collection/book.png', SCENE),
    screenHead(title, 'btnClose')[0],
    {
      type: 'Box',
      props: { var: 'btnClose', y: 10, width: 120, height: 64 },
      child: [{ type: 'VelaButton', props: { skin: backSkin, x: 60, y: 30, isScale: true } }],
    },
  ] as const;

/** The tabs are on the album's upper edge, to the right of the title. */
export const tabPlace = (index: number) => ({ x: 468 + index * 162, y: 30, width: 156, height: 56 }) as const;

/** The first frame is for the selected tab. */
export const TAB = { skin: 'collection/tab.png', clipY: 2, width: 156, height: 56 } as const;
export const TAB_CAPTION = { x: 13, y: 14, width: 130, height: 34 } as const;

export const albumTab = <const Name extends string>(name: Name, caption: string, index: number) =>
  ({
    type: 'Clip',
    props: { ...TAB, ...tabPlace(index), var: name },
    child: [ornament(caption, TAB_CAPTION)],
  }) as const;

/** A dot that is visible while one of these red points is active. */
export const redDot = <const Name extends string>(name: Name, redPoint: string, place: Place) =>
  ({
    type: 'VelaButton',
    props: { width: 26, height: 26, mouseEnabled: false, redPoint, ...place, var: name },
  }) as const;

const BAR = { height: 22, sizeGrid: '0,10,0,10' } as const;

/** A bar with a mask. `fillBar` moves the mask to show the progress. */
export const progressBar = <const Fill extends string, const Mask extends string>(
  fill: Fill,
  mask: Mask,
  { x, y, width }: { x: number; y: number; width: number },
) =>
  [
    ornament('collection/barBack.png', {
      x: x - 3,
      y: y - 3,
      width: width + 6,
      height: 28,
      sizeGrid: '0,14,0,14',
    }),
    {
      type: 'Image',
      props: { ...BAR, var: fill, skin: 'collection/bar.png', x, y, width },
      child: [{ type: 'Rect', props: { var: mask, renderType: 'mask', width, height: BAR.height } }],
    },
  ] as const;

/** The first frame shows a closed box, the second an open one, for a claimed reward. */
export const rewardBox = <const Name extends string>(name: Name, place: Place) =>
  ({
    type: 'Clip',
    props: { skin: 'collection/box.png', clipY: 2, width: 96, height: 92, ...place, var: name },
  }) as const;

export const arrow = <const Name extends string>(name: Name, side: 'left' | 'right', place: Place) =>
  ({
    type: 'VelaButton',
    props: { skin: `collection/${side}.png`, width: 64, height: 64, isScale: true, ...place, var: name },
  }) as const;

/** The keyframes of a number that changes evenly between these values. */
export const through = (...keys: readonly (readonly [frame: number, value: number])[]) =>
  keys.map(([index, value]) => ({ index, value, tween: true }));
