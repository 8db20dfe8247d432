/*
 * Lays out the texts of a story in two forms: a large box near the bottom with a name plate on
 * either side, and a grid of speech bubbles in three columns and three rows. `boxBaseTalk` and
 * `boxFloat` group the two forms, so each can be shown or hidden as a whole. The bubbles are
 * instances of one view and differ only in name and position.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined } from '../../commonUI/text';
import { FloatTalkUI } from '../comp/FloatTalkUI';

/**
 * Both plates start 32 above the large box, and the right one is the same picture mirrored.
 */
const plate = { width: 226, height: 58, skin: 'animateMovie/img_name.png' } as const;
/**
 * As wide as a plate and centred, so a label can take the very position of its plate on either
 * side.
 */
const name = {
  width: 226,
  height: 54,
  align: 'center',
  valign: 'middle',
  ...outlined('pink', 30),
} as const;

/**
 * `field` becomes both `var` and `name`, and its literal type is kept. Positions count from
 * `boxFloat`, so `right_0` lies at 102 + 631 = 733 on the screen. A bubble is 530 wide, so the
 * middle column, from 296 to 826, overlaps both others and is drawn over them because it comes
 * last.
 */
const bubble = <const Name extends string>(field: Name, x: number, y: number) =>
  ({ type: 'View', props: { runtime: FloatTalkUI, var: field, name: field, x, y } }) as const;

/** The texts of a story: one large box, and up to nine speech bubbles. */
export const TalkDialogUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseEnabled: true },
  child: [
    {
      type: 'Box',
      props: { var: 'boxBaseTalk', y: 532, width: 1334, height: 188 },
      child: [
        {
          type: 'Image',
          props: {
            var: 'imgTalkFrame',
            skin: 'unpack/animateMovie/img_normal.png',
            centerX: 0,
            width: 839,
            height: 188,
          },
        },
        { type: 'Image', props: { ...plate, var: 'imgLeftName', x: 268, y: -32 } },
        { type: 'Label', props: { ...name, var: 'txtLeftName', x: 268, y: -32 } },
        { type: 'Image', props: { ...plate, var: 'imgRightName', x: 840, y: -32, mirrored: true } },
        { type: 'Label', props: { ...name, var: 'txtRightName', x: 840, y: -32 } },
        {
          type: 'Label',
          props: {
            var: 'txtTalk',
            x: 369,
            y: 50,
            width: 596,
            height: 102,
            fontSize: 28,
            leading: 3,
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
            x: 1018,
            y: 140,
            width: 46,
            height: 46,
            sound: 'normal',
          },
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxFloat', x: 102, y: 60 },
      child: [
        bubble('left_0', 0, 0),
        bubble('left_2', 0, 410),
        bubble('left_1', 0, 191),
        bubble('right_0', 631, 0),
        bubble('right_2', 631, 410),
        bubble('right_1', 631, 191),
        bubble('middle_0', 296, -8),
        bubble('middle_2', 296, 402),
        bubble('middle_1', 296, 183),
      ],
    },
  ],
} as const satisfies ViewDescription;
