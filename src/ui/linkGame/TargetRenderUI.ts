/*
 * Describes one card of 244 by 106: a half-size picture on the left and, to its right, a text over
 * a progress bar. The bar is a track with a slightly smaller fill on it, and the fill carries its
 * own mask, imgMask. imgIcon has no skin and txt no text here, so both stay blank until the code
 * that uses the card fills them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { BY_ITS_MIDDLE } from '../miniGame/parts';

/**
 * Shared by the fill and its mask, so the two start with the same size. The numbers leave 3 pixels
 * of track on every side: 128 - 6 = 122 and 22 - 6 = 16.
 */
const BAR = { width: 122, height: 16, sizeGrid: '0,10,0,10' } as const;

/** A flower to collect, and how many of them the player has. */
export const TargetRenderUI = {
  type: 'Box',
  props: { width: 244, height: 106 },
  child: [
    ground('paper', { y: 3, width: 244, height: 100 }),
    { type: 'Image', props: { ...BY_ITS_MIDDLE, var: 'imgIcon', x: 52, y: 52, scaleX: 0.5, scaleY: 0.5 } },
    label('txt', { ...CENTRED, x: 98, y: 16, width: 128, height: 40, fontSize: 30 }),
    {
      type: 'Image',
      props: { skin: 'linkGame/track.png', x: 98, y: 61, width: 128, height: 22, sizeGrid: '0,12,0,12' },
    },
    {
      type: 'Image',
      props: { ...BAR, var: 'imgPro', skin: 'linkGame/bar.png', x: 101, y: 64 },
      child: [
        {
          type: 'Rect',
          props: {
            var: 'imgMask',
            renderType: 'mask',
            width: BAR.width,
            height: BAR.height,
            fillColor: '#000000',
          },
        },
      ],
    },
    { type: 'Image', props: { var: 'imgOk', skin: 'linkGame/ok.png', x: 56, y: 56, width: 42, height: 42 } },
  ],
} as const satisfies ViewDescription;
