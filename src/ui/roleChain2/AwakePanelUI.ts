/*
 * Describes the panel in which a form is chosen and awakened: a masked area for the cards, a hint,
 * and extraBox with the conditions and two buttons. The cards are not part of the description;
 * boxCardCon holds just its mask and is filled at run time. extraBox lets the mouse through, so
 * its empty parts do not block what lies below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The mask keeps this height but starts 20 further left and is 500 wide, so it ends at 480 with
 * the box while cards may show a little past the left edge.
 */
const AREA = { width: 480, height: 460 } as const;

/**
 * Rows stack upwards from boxCondition: index 0 is at -52, index 1 at -104 and index 2 at -156.
 * With a height of 50 this leaves gaps of 2. When fewer conditions apply, hide the higher indexes,
 * so that no hole appears above the button.
 */
const condition = <const Index extends 0 | 1 | 2>(index: Index) =>
  ({
    type: 'Box',
    props: { var: `condition_${index}`, y: -52 * (index + 1) },
    child: [
      ground('paper', { width: 380, height: 50 }),
      { type: 'Image', props: { skin: 'roleChain2/tickBox.png', x: 16, y: 10 } },
      { type: 'Image', props: { var: `imgOk_${index}`, skin: 'roleChain2/tick.png', x: 16, y: 3 } },
      label(`txtCon_${index}`, { x: 60, height: 50, valign: 'middle' }),
      label(`txtConNum_${index}`, { x: 260, width: 100, height: 50, align: 'right', valign: 'middle' }),
    ],
  }) as const;

/**
 * The conditions start at 340 and are 380 wide, so their middle is 530, the x of btnAwake below
 * them.
 */
export const AwakePanelUI = {
  type: 'View',
  props: { width: 460, height: 590 },
  child: [
    ground('lilac', { width: 460, height: 540 }),
    { type: 'Image', props: { skin: 'roleChain2/dais.png', x: 30, y: 404 } },
    {
      type: 'Box',
      props: { ...AREA, var: 'boxCardCon', x: 21, y: 46, scaleX: 0.91, scaleY: 0.91 },
      child: [
        { type: 'Rect', props: { ...AREA, x: -20, width: 500, renderType: 'mask', fillColor: '#ffffff' } },
      ],
    },
    words('左右滑动选择形态，点击卡片查看属性', {
      ...CENTRED,
      y: 558,
      width: 460,
      fontSize: 20,
      color: INK.soft,
    }),
    // The module moves this box above the role's picture. The positions in it are those of the screen.
    {
      type: 'Box',
      props: { var: 'extraBox', mouseThrough: true },
      child: [
        {
          type: 'Box',
          props: { var: 'boxCondition', x: 340, y: 676 },
          child: [condition(0), condition(1), condition(2)],
        },
        button('btnAwake', '觉醒', 'yellow', { x: 530, y: 708, sound: '' }),
        button('btnSetMain', '设为主打', 'green', { x: 724, y: 590, width: 150, height: 62, sound: 'sure' }),
      ],
    },
  ],
} as const satisfies ViewDescription;
