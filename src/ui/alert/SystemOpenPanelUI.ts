import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, words } from '../commonUI/text';
import { turning } from './animations';
import { ribbon } from './ribbon';
import { SystemOpenItemUI } from './SystemOpenItemUI';

/** Shows a new level, a feature that was unlocked, or both, one after the other. */
export const SystemOpenPanelUI = {
  type: 'View',
  // Takes no taps itself, so that a tap anywhere continues, also on the items in the list.
  props: { width: 900, height: 640, mouseEnabled: false },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/rays.png', x: 450, y: 240, width: 640, height: 640, anchorX: 0.5, anchorY: 0.5 },
      compId: 1,
    },
    {
      type: 'Box',
      props: { var: 'boxFace', x: 450, y: 214, width: 260, height: 260, anchorX: 0.5, anchorY: 0.5 },
      child: [
        { type: 'Image', props: { skin: 'alert/medal.png', width: 260, height: 260 } },
        {
          type: 'Box',
          props: { var: 'boxLevel', width: 260, height: 260 },
          child: [
            {
              type: 'Label',
              props: {
                y: 46,
                width: 260,
                align: 'center',
                fontSize: 34,
                bold: true,
                color: '#ffffff',
                stroke: 6,
                strokeColor: '#b56c14',
                text: 'LV',
              },
            },
            {
              type: 'FontClip',
              props: {
                var: 'numLevel',
                skin: 'alert/levelDigits.png',
                sheet: '0123456789',
                y: 84,
                width: 260,
                align: 'center',
              },
            },
          ],
        },
        {
          type: 'Box',
          props: { var: 'boxFeature', width: 260, height: 260 },
          child: [
            {
              type: 'Image',
              props: { var: 'imgIcon', x: 130, y: 130, width: 186, height: 186, anchorX: 0.5, anchorY: 0.5 },
            },
          ],
        },
      ],
    },
    ribbon({ x: 450, y: 372 }),
    {
      type: 'List',
      props: { var: 'list', centerX: 0, y: 428, spaceX: 14 },
      child: [{ type: 'SystemOpenItem', props: { runtime: SystemOpenItemUI, renderType: 'render' } }],
    },
    {
      type: 'Box',
      props: { var: 'boxHint', centerX: 0, y: 604, width: 220, height: 52 },
      child: [
        {
          type: 'Image',
          props: { skin: 'alert/well.png', width: 220, height: 52, sizeGrid: '20,26,20,26' },
        },
        words('点击任意处继续', { ...CENTRED, width: 220, height: 48 }),
      ],
    },
  ],
  animations: [{ name: 'aniRays', frameRate: 60, action: 2, nodes: [turning(1)] }],
} as const satisfies ViewDescription;
