/*
 * Describes a joystick as a base picture, a direction glow and a knob, with a circle as its touch
 * area.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The hit circle's radius of 109 is half the base picture's 218, so touches in the corners of the
 * box miss.
 */
export const JoyStickUI = {
  type: 'Box',
  props: { width: 300, height: 300 },
  child: [
    {
      type: 'Image',
      props: { var: 'bottomImg', skin: 'commonUI/yaogandi.png', x: 37, y: 41, width: 218, height: 218 },
    },
    {
      type: 'Image',
      props: { var: 'arrow', skin: 'commonUI/faguang.png', x: 265, y: 140, width: 61, height: 138 },
    },
    { type: 'Image', props: { var: 'knob', skin: 'commonUI/yaogan.png', x: 108, y: 105 } },
    { type: 'Circle', props: { renderType: 'hit', x: 146, y: 148, radius: 109 } },
  ],
} as const satisfies ViewDescription;
