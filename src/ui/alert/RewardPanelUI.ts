import type { ViewDescription } from '#engine/view/ViewDescription';
import { RewardItemUI } from '../commonUI/RewardItemUI';
import { textButton } from '../commonUI/textButton';
import { turning } from './animations';
import { ribbon } from './ribbon';

/** Covers the whole stage. The height of the band follows its rows of items. */
export const RewardPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Image',
      props: {
        skin: 'alert/rays.png',
        centerX: 0,
        centerY: 0,
        width: 640,
        height: 640,
        scaleX: 1.6,
        scaleY: 1.6,
        anchorX: 0.5,
        anchorY: 0.5,
      },
      compId: 1,
    },
    {
      type: 'Box',
      props: { var: 'boxBand', left: 0, right: 0, height: 330, anchorY: 0.5 },
      child: [
        {
          type: 'Image',
          props: { skin: 'alert/band.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '24,4,24,4' },
        },
      ],
    },
    ribbon({ var: 'boxTitle', centerX: 0 }),
    {
      type: 'List',
      props: { var: 'list', centerX: 0, spaceX: 16, spaceY: 4 },
      child: [{ type: 'RewardItem', props: { runtime: RewardItemUI, renderType: 'render' } }],
    },
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { centerX: 0 }),
  ],
  animations: [{ name: 'aniRays', frameRate: 60, action: 2, nodes: [turning(1)] }],
} as const satisfies ViewDescription;
