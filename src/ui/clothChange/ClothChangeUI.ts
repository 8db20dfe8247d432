/*
 * Describes the wardrobe screen: empty holders for the doll and the panel, two round buttons on
 * the left and the screen's head on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { roundButton } from '../clothTab/rackParts';
import { screenHead } from '../commonUI/windowParts';

/**
 * boxPanel lies above boxDoll, so it lets touches through its empty parts. mcGuide1 marks an area
 * without taking touches.
 */
export const ClothChangeUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { var: 'boxDoll', x: 288, y: 428 } },
    { type: 'Box', props: { var: 'boxPanel', mouseThrough: true } },
    {
      type: 'Box',
      props: { var: 'boxLeftBtns', y: 110, width: 110, height: 220, mouseThrough: true },
      child: [
        roundButton('btnTemple', 'clothChange/temple.png', {
          x: 58,
          y: 50,
          sysOpen: 3,
          redPoint: '4601',
          redX: 64,
        }),
        roundButton('btnStore', 'clothChange/store.png', { x: 58, y: 162, sysOpen: 9 }),
      ],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 530, y: 106, width: 604, height: 610, mouseEnabled: false } },
    ...screenHead('我的衣柜', 'btnClose'),
  ],
} as const satisfies ViewDescription;
