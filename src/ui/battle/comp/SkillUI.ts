/*
 * Describes a row of two skill cells, each with an icon, a shade over it, a number on a pip and a
 * name below. The two cells of 142 fill the width of 284 exactly.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';

/**
 * Shared by icon and shade so that the shade covers the icon exactly; 23 centres 96 in the cell's
 * 142.
 */
const ICON = { x: 23, width: 96, height: 96 };

export const SkillUI = {
  type: 'Box',
  props: { width: 284, height: 126 },
  child: [
    {
      type: 'List',
      props: { var: 'list', repeatX: 2, repeatY: 1 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 142, height: 126 },
          child: [
            { type: 'Image', props: { ...ICON, var: 'img' } },
            { type: 'Image', props: { ...ICON, var: 'imgMask', skin: 'battle/shade.png' } },
            { type: 'Image', props: { skin: 'battle/pip.png', x: 92, y: -6, width: 40, height: 50 } },
            label('txtNeed', { ...outlined('blue', 24), ...CENTRED, x: 92, y: -6, width: 40, height: 50 }),
            label('txtName', { ...outlined('green', 19), y: 98, width: 142, align: 'center' }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
