import type { ViewDescription } from '#engine/view/ViewDescription';

/** The answers that the player can choose from. */
export const ChoicePanelUI = {
  type: 'View',
  props: { width: 1076, height: 653 },
  child: [
    {
      type: 'List',
      props: { var: 'list', centerX: 0, y: 100, width: 1334, height: 462, repeatX: 1, spaceY: 17 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 217, height: 73 },
          child: [
            {
              type: 'Image',
              props: {
                skin: 'animateMovie/img_choice.png',
                left: 0,
                right: 0,
                height: 73,
                sizeGrid: '0,50,0,50',
              },
            },
            {
              type: 'Image',
              props: {
                name: 'imgSelect',
                skin: 'animateMovie/img_chosen.png',
                x: -6,
                y: -8,
                width: 44,
                height: 44,
              },
            },
            {
              type: 'Label',
              props: {
                name: 'txtContent',
                left: 0,
                right: 0,
                height: 68,
                align: 'center',
                valign: 'middle',
                fontSize: 24,
                color: '#805329',
              },
            },
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
