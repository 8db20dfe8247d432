import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { CENTRED, label } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/** The five posts. */
export const AppointPanelUI = {
  type: 'View',
  props: { width: 642, height: 351 },
  child: [
    ...popupWindow('任命职位'),
    ground('inset', { x: 70, y: 66, width: 502, height: 246 }),
    {
      type: 'List',
      props: { var: 'list', x: 107, y: 87, repeatX: 2, spaceX: 28, spaceY: 15 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 200, height: 58 },
          child: [
            picture('board', { skin: 'family/apdi2.png', width: 200, height: 58 }),
            label('post', { ...CENTRED, width: 200, height: 58, fontSize: 26 }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
