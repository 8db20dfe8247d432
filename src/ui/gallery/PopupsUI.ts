/*
 * Describes a gallery page with two grids: buttons on the left and reward items on the right. Each
 * List repeats its one render child, so a change to that child changes every cell.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { RewardItemUI } from '../commonUI/RewardItemUI';
import { card } from './card';

/**
 * The button grid is centred in its card: 3 * 184 + 2 * 16 = 584, which leaves 28 on either side
 * of 640.
 */
export const PopupsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('点一点，看看它们怎么出场', 20, 20, 640, 640, [
      {
        type: 'List',
        props: { var: 'listAlerts', x: 28, y: 60, repeatX: 3, repeatY: 7, spaceX: 16, spaceY: 16 },
        child: [
          {
            type: 'Button',
            props: {
              renderType: 'render',
              skin: 'parts/green.png',
              stateNum: 1,
              width: 184,
              height: 62,
              sizeGrid: '0,30,0,30',
              labelSize: 23,
              labelColors: '#ffffff',
              labelStroke: 4,
              labelStrokeColor: '#44802c',
            },
          },
        ],
      },
    ]),
    card('点一件物品，看看它是什么', 677, 20, 637, 640, [
      {
        type: 'List',
        props: { var: 'listItems', x: 14, y: 60, repeatX: 4, repeatY: 3 },
        child: [{ type: 'RewardItem', props: { runtime: RewardItemUI, renderType: 'render' } }],
      },
    ]),
  ],
} as const satisfies ViewDescription;
