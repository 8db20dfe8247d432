/*
 * Builds a heart that fills up, from back to front: the empty heart, an animation cut to the
 * heart's shape by a mask, the rim, and a text on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';

/**
 * Picture, mask and rim share this size; with a smaller rim or a larger mask the animation would
 * show outside the outline.
 */
const HEART = { width: 96, height: 84 } as const;

export const HeartUI = {
  type: 'Box',
  props: HEART,
  child: [
    { type: 'Image', props: { ...HEART, skin: 'roleChain2/heartEmpty.png' } },
    {
      type: 'Box',
      props: HEART,
      child: [
        { type: 'SkeletonPlayer', props: { var: 'tide', url: 'res/animate/favor/heart.sk' } },
        { type: 'Image', props: { ...HEART, renderType: 'mask', skin: 'roleChain2/heartEmpty.png' } },
      ],
    },
    { type: 'Image', props: { ...HEART, skin: 'roleChain2/heartRim.png' } },
    label('txtLv', { ...outlined('pink', 30), ...CENTRED, width: 96, height: 74 }),
  ],
} as const satisfies ViewDescription;
