/*
 * Lays out a speech bubble with a name plate at either end, the spoken text and a button to go on.
 * Both plates are present from the start, so the code that fills the bubble has to choose which
 * side to show.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined } from '../../commonUI/text';

/**
 * One picture serves both sides, mirrored for the right. The plates keep a margin of 30: 282 + 218
 * = 500 of 530.
 */
const plate = { width: 218, height: 50, skin: 'animateMovie/img_floatName.png' } as const;
/**
 * Sets no `align`, since only the right name differs from the default.
 */
const name = { height: 46, valign: 'middle', ...outlined('pink', 25) } as const;

/** A line that floats over the scene. */
export const FloatTalkUI = {
  type: 'View',
  props: { width: 530, height: 210 },
  child: [
    { type: 'Image', props: { skin: 'animateMovie/img_float.png', x: 15, y: 24, width: 500, height: 174 } },
    { type: 'Image', props: { ...plate, var: 'imgLeftName', x: 30, y: 4 } },
    { type: 'Label', props: { ...name, var: 'txtLeftName', x: 74, y: 4, width: 200 } },
    { type: 'Image', props: { ...plate, var: 'imgRightName', x: 282, y: 4, mirrored: true } },
    { type: 'Label', props: { ...name, var: 'txtRightName', x: 277, y: 4, width: 179, align: 'right' } },
    {
      type: 'Label',
      props: {
        var: 'txtTalk',
        x: 58,
        y: 70,
        width: 415,
        height: 85,
        fontSize: 22,
        leading: 4,
        valign: 'middle',
        wordWrap: true,
        overflow: 'hidden',
        color: '#805329',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnGoNext',
        skin: 'animateMovie/btn_continue.png',
        x: 478,
        y: 162,
        width: 38,
        height: 38,
        sound: 'normal',
      },
    },
  ],
} as const satisfies ViewDescription;
