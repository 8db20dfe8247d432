/*
 * Joins the shared heading and step list and adds imgSuit at the upper right, which starts 38
 * above the panel and ends at 128, just clear of the steps at 138.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { heading, PANEL, steps } from './parts';

export const CumulativeRechargePanelUI = {
  type: 'Box',
  props: PANEL,
  child: [
    ...heading('recharge', '累计充值'),
    {
      type: 'Image',
      props: {
        var: 'imgSuit',
        skin: 'unpack/rechargeActivity/suitFemale.png',
        x: 770,
        y: -38,
        width: 146,
        height: 166,
      },
    },
    ...steps,
  ],
} as const satisfies ViewDescription;
