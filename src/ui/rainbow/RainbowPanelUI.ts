/*
 * Shows a note about the rainbow on a paper panel, with the arch rising 110 above its top edge.
 * The text line is separate from boxOpen, so the double-harvest message and its button can be
 * hidden together while the line stays.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, words } from '../commonUI/text';
import { paper } from '../commonUI/windowParts';

/**
 * The sizeGrid keeps 30 pixels at each side of the button picture and stretches the middle.
 */
export const RainbowPanelUI = {
  type: 'View',
  props: { width: 582, height: 277 },
  child: [
    paper,
    { type: 'Image', props: { skin: 'rainbow/arch.png', x: 81, y: -110, width: 420, height: 190 } },
    {
      type: 'HTMLDivElement',
      props: { var: 'txt', x: 78, y: 90, width: 425, height: 30, fontSize: 20, align: 'center' },
    },
    {
      type: 'Box',
      props: { var: 'boxOpen', x: 51, y: 122, width: 480, height: 124 },
      child: [
        words('彩虹时间内收获产物可以获得双倍哦！', { ...CENTRED, width: 480, height: 40, fontSize: 26 }),
        {
          type: 'VelaButton',
          props: {
            var: 'btnProduce',
            skin: 'commonBtn/btn_l_p.png',
            sizeGrid: '0,30,0,30',
            x: 240,
            y: 86,
            width: 190,
            height: 68,
            fontY: 13,
            isScale: true,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
