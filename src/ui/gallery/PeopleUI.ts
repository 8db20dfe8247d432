/*
 * Describes a gallery page with two cards whose boxes start empty, for figures that code adds
 * later. In the first card boxDolls ends at y 540, just where the label begins, so figures inside
 * its bounds stay clear of the label and buttons.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from './button';
import { card } from './card';

export const PeopleUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('衣柜里的人', 20, 20, 500, 640, [
      { type: 'Box', props: { var: 'boxDolls', x: 0, y: 0, width: 500, height: 540 } },
      { type: 'Label', props: { var: 'txtClip', x: 20, y: 540, fontSize: 20 } },
      button('btnDress', '换套装', 40, 566),
      button('btnMove', '下一个动作', 270, 566),
    ]),
    card('地图上的人', 540, 20, 774, 640, [
      { type: 'Box', props: { var: 'boxMap', x: 12, y: 44, width: 750, height: 584 } },
    ]),
  ],
} as const satisfies ViewDescription;
