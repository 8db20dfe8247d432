/*
 * Lays out a bare page with a button in the middle and, 80 below it, a label that starts without
 * text.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const HelloUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'VelaButton',
      props: { var: 'btnTime', skin: 'commonBtn/btn_l_green.png', label: '几点了', centerX: 0, centerY: 0 },
    },
    { type: 'Label', props: { var: 'txtTime', centerX: 0, centerY: 80, fontSize: 26 } },
  ],
} as const satisfies ViewDescription;
