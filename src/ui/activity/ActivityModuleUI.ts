/*
 * Lays out the welfare window with five tabs down its left side. Later children are drawn over
 * earlier ones, so the tabs lie above the window's edge.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { popupWindow } from '../commonUI/windowParts';
import { FRAME, picture } from './parts';
import { ActivityItemUI } from './render/ActivityItemUI';

/**
 * Taken apart so that spCon fits in between: its contents cover the paper but stay under the
 * heading and the close button.
 */
const [paper, heading, closeButton] = popupWindow('福利活动');

const slot = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, x, y, runtime: ActivityItemUI } }) as const;

export const ActivityModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    picture('vine', { x: 10, y: 120, width: 200, height: 580 }),
    {
      type: 'Box',
      props: { ...FRAME, x: 199, y: 102 },
      child: [paper, { type: 'Box', props: { ...FRAME, var: 'spCon' } }, heading, closeButton],
    },
    slot('tab_0', 189, 196),
    slot('tab_1', 116, 299),
    slot('tab_2', 189, 401),
    slot('tab_3', 116, 504),
    slot('tab_4', 189, 606),
  ],
} as const satisfies ViewDescription;
