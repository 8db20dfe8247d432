/*
 * Lays out a framed icon with a line of picture digits across its lower edge. The digits get 123
 * of width from x -20, 20 more than the frame on both sides, so long counts stay centred.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Also used for the level on a tree node, so a change here shows in both places. The negative
 * space draws the digits closer together.
 */
export const COUNT_DIGITS = {
  skin: 'commonRes/font_num.png',
  sheet: '0123456789/abcdefghijklmnopqrst+-~',
  spaceX: -4,
} as const;

/** A material, with the number owned and the number needed. */
export const RewardNodeUI = {
  type: 'Box',
  props: { width: 83, height: 84 },
  child: [
    { type: 'Image', props: { var: 'frame', width: 83, height: 84 } },
    { type: 'Image', props: { var: 'ico', x: 9, y: 5, width: 65, height: 65 } },
    { type: 'FontClip', props: { ...COUNT_DIGITS, var: 'cnt', x: -20, y: 80, width: 123, align: 'center' } },
  ],
} as const satisfies ViewDescription;
