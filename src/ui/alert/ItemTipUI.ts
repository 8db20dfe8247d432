import type { ViewDescription } from '#engine/view/ViewDescription';
import { WayToGetUI } from './WayToGetUI';

/** Describes an item and the ways to get it. Its height follows the text. */
export const ItemTipUI = {
  type: 'Box',
  props: { width: 416, height: 200, mouseEnabled: true },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/tip.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '30,30,30,30' },
    },
    { type: 'Image', props: { var: 'imgBg', x: 28, y: 26, width: 96, height: 96 } },
    {
      type: 'Image',
      props: { var: 'ico', x: 76, y: 74, width: 78, height: 78, anchorX: 0.5, anchorY: 0.5 },
    },
    {
      type: 'Label',
      props: {
        var: 'txtName',
        x: 138,
        y: 34,
        width: 250,
        overflow: 'hidden',
        fontSize: 26,
        color: '#b94866',
      },
    },
    { type: 'Label', props: { var: 'txtHave', x: 138, y: 82, fontSize: 22, color: '#8a5f3c' } },
    {
      type: 'Label',
      props: { var: 'txtIntro', x: 30, y: 136, width: 356, wordWrap: true, fontSize: 21, leading: 7 },
    },
    {
      type: 'List',
      props: { var: 'list', x: 26, repeatX: 1, repeatY: 3, spaceY: 4 },
      child: [{ type: 'WayToGet', props: { runtime: WayToGetUI, renderType: 'render' } }],
    },
  ],
} as const satisfies ViewDescription;
