/*
 * Stacks two bars on one background and sets two icons at its left end. The hp bar comes after the
 * anger bar, so it is drawn on top where they overlap, from y 10 to 14.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The anchors make x the icon's middle. At -2 and -24 the icons overlap by 3.
 */
const ICON = { y: 11, width: 25, height: 25, anchorX: 0.5, anchorY: 0.5 } as const;

/** The bars and signs above a fighter. */
export const BarUI = {
  type: 'Box',
  props: { width: 123, height: 23 },
  child: [
    { type: 'Image', props: { skin: 'fight/bgBar.png', width: 123, height: 23 } },
    {
      type: 'Image',
      props: { var: 'anger', skin: 'fight/angerBar.png', x: 9, y: 10, width: 101, height: 10 },
    },
    { type: 'Image', props: { var: 'hp', skin: 'fight/hpBar.png', x: 9, y: 3, width: 111, height: 11 } },
    { type: 'Image', props: { ...ICON, var: 'icon', x: -2 } },
    { type: 'Image', props: { ...ICON, var: 'career', x: -24 } },
  ],
} as const satisfies ViewDescription;
