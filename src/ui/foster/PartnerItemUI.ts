/*
 * Draws one round entry for a partner: background, portrait and frame, with small marks for
 * fighting, attribute and type.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Three pictures of different sizes, 122, 112 and 115, share this centre, so they stay concentric
 * even when one is resized or scaled. The marks at the edges do not use it, and two of them reach
 * 4 past the sides.
 */
const MIDDLE = { x: 61, y: 60, anchorX: 0.5, anchorY: 0.5 } as const;

export const PartnerItemUI = {
  type: 'Box',
  props: { width: 122, height: 120 },
  child: [
    { type: 'Image', props: { ...MIDDLE, var: 'bg', skin: 'foster/head_off.png', width: 122, height: 122 } },
    { type: 'Image', props: { ...MIDDLE, var: 'ico', width: 112, height: 112 } },
    { type: 'Image', props: { ...MIDDLE, var: 'imgFrame', width: 115, height: 115 } },
    {
      type: 'Image',
      props: { var: 'imgFight', skin: 'foster/fighting.png', x: -4, y: 88, width: 62, height: 30 },
    },
    { type: 'Image', props: { var: 'imgAttr', x: 88, y: 80, width: 38, height: 38 } },
    { type: 'Image', props: { var: 'imgBattleType', x: 98, y: 50, width: 30, height: 30 } },
  ],
} as const satisfies ViewDescription;
