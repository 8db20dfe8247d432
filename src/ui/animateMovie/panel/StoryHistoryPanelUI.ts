import type { ViewDescription } from '#engine/view/ViewDescription';
import { board, closeButtonAt } from '../../commonUI/windowParts';

/** The log of a story. */
export const StoryHistoryPanelUI = {
  type: 'View',
  props: { width: 1076, height: 653, mouseEnabled: true },
  child: [
    ...board('animateMovie/title_log.png', 300),
    {
      type: 'Image',
      props: {
        skin: 'animateMovie/img_track.png',
        x: 990,
        y: 72,
        width: 20,
        height: 531,
        sizeGrid: '10,0,10,0',
      },
    },
    {
      type: 'Image',
      props: { var: 'imgScroll', skin: 'animateMovie/img_thumb.png', x: 990, y: 75, width: 20, height: 74 },
    },
    closeButtonAt({ x: 1052, y: 22 }),
    { type: 'Panel', props: { var: 'box', x: 121, y: 88, width: 848, height: 487, vScrollBarSkin: '' } },
  ],
} as const satisfies ViewDescription;
