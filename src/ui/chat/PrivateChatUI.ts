/*
 * Describes the column of private chats as a list whose child is the template for its rows. A row
 * shows a framed head, a name, an unread count and a delete button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';

/**
 * Head and frame share the centre (76, 41), so resize them around it. The count is a child of
 * numBg and disappears with it. Rows repeat every 108, so 580 shows five whole rows and part of a
 * sixth.
 */
export const PrivateChatUI = {
  type: 'View',
  props: { width: 152, height: 580 },
  child: [
    {
      type: 'List',
      props: { var: 'list', width: 152, height: 580, repeatX: 1, spaceY: 4, vScrollBarSkin: '' },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 152, height: 104 },
          child: [
            { type: 'Image', props: { var: 'bg', width: 152, height: 104, sizeGrid: '24,24,24,24' } },
            { type: 'Image', props: { var: 'head', x: 40, y: 5, width: 72, height: 72 } },
            { type: 'Image', props: { var: 'frame', x: 33, y: -2, width: 86, height: 86 } },
            label('txName', { ...CENTRED, y: 77, width: 152, height: 22, fontSize: 20 }),
            {
              type: 'Image',
              props: { var: 'numBg', skin: 'chat/unread.png', x: 4, y: 5, width: 42, height: 28 },
              child: [label('txNum', { ...CENTRED, ...outlined('pink', 17), width: 42, height: 28 })],
            },
            {
              type: 'VelaButton',
              props: {
                var: 'del',
                sound: 'normal',
                skin: 'chat/delete.png',
                x: 131,
                y: 22,
                width: 34,
                height: 34,
                isScale: true,
              },
            },
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
