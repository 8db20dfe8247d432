/*
 * Draws one order card of the board, with a head, up to three stars, a waiting time, a selection
 * frame and a tick. The parts for the different states lie over one another and none starts
 * hidden, so each state has to be set when a card is filled.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';

/**
 * The pivot is the middle of the card, so it scales about its centre, and its x and y mean that
 * point: a card with its corner at 0, 0 stands at 62, 73. The stars have no x and share one spot
 * until they are spread out.
 */
export const OrderTaskRenderUI = {
  type: 'View',
  props: { width: 124, height: 146, pivotX: 62, pivotY: 73 },
  child: [
    { type: 'Image', props: { var: 'imgBg', skin: 'orderSystem/13.png', width: 124, height: 146 } },
    { type: 'Image', props: { var: 'imgHead', x: 16, y: 42, width: 92, height: 92 } },
    { type: 'Image', props: { var: 'imgStar_0', skin: 'orderSystem/11.png', y: 10 } },
    { type: 'Image', props: { var: 'imgStar_1', skin: 'orderSystem/11.png', y: 10 } },
    { type: 'Image', props: { var: 'imgStar_2', skin: 'orderSystem/11.png', y: 10 } },
    {
      type: 'Box',
      props: { var: 'boxTime' },
      child: [
        { type: 'Image', props: { skin: 'orderSystem/wait.png', x: 30, y: 24, width: 64, height: 64 } },
        label('txtTime', { ...CENTRED, y: 94, width: 124, height: 32, fontSize: 24 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'imgSelect' },
      child: [
        { type: 'Image', props: { skin: 'orderSystem/frame.png', x: -4, y: -4 } },
        { type: 'Image', props: { skin: 'orderSystem/chosen.png', x: 96, y: -26 } },
      ],
    },
    { type: 'Image', props: { var: 'imgOk', skin: 'orderSystem/ok.png', x: 92, y: 110 } },
  ],
} as const satisfies ViewDescription;
