import { SCENE } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { screenHead } from '../commonUI/windowParts';

export const PAGE = { width: 1334, height: 750 } as const;

export const ornament = (skin: string, place: Place) =>
  ({ type: 'Image', props: { skin, ...place } }) as const;

/**
 * The open album with its title, first among a page's children. A page writes between 104 and 1260 across and
 * between 118 and 706 down; the module lifts `btnClose` to the screen's edge.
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

/** The tabs stand on the album's upper edge, from the right of the title on. */
export const tabPlace = (index: number) => ({ x: 468 + index * 162, y: 30, width: 156, height: 56 }) as const;

/** Its first frame is the chosen one. */
export const TAB = { skin: 'collection/tab.png', clipY: 2, width: 156, height: 56 } as const;
export const TAB_CAPTION = { x: 13, y: 14, width: 130, height: 34 } as const;

export const albumTab = <const Name extends string>(name: Name, caption: string, index: number) =>
  ({
    type: 'Clip',
    props: { ...TAB, ...tabPlace(index), var: name },
    child: [ornament(caption, TAB_CAPTION)],
  }) as const;

/** A dot that shows while one of these red points is lit. */
export const redDot = <const Name extends string>(name: Name, redPoint: string, place: Place) =>
  ({
    type: 'VelaButton',
    props: { width: 26, height: 26, mouseEnabled: false, redPoint, ...place, var: name },
  }) as const;

const BAR = { height: 22, sizeGrid: '0,10,0,10' } as const;

/** A bar that is filled as far as its mask reaches, which `fillBar` moves. */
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

/** Shut in its first frame, open once it is claimed. */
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

/** The keyframes of a number that runs through these values, each at its frame. */
export const through = (...keys: readonly (readonly [frame: number, value: number])[]) =>
  keys.map(([index, value]) => ({ index, value, tween: true }));
