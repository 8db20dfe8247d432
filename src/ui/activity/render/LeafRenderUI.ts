/*
 * Lays out one reward of the plan, with a text plate and a claim button at the same place below
 * it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { SevenRewardRenderUI } from './SevenRewardRenderUI';

const SIZE = { width: 138, height: 182 } as const;
/**
 * The button is narrower than the plate, 116 against 126, so a visible plate would stick out by 5
 * on both sides.
 */
const PLATE = { width: 126, height: 40 } as const;

export const LeafRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    {
      type: 'Box',
      props: { var: 'item', x: 10, y: 10, scaleX: 0.78, scaleY: 0.78, runtime: SevenRewardRenderUI },
    },
    {
      type: 'Image',
      props: { ...PLATE, var: 'imgDes', skin: 'activity/plate.png', x: 6, y: 128 },
      child: [label('txtDes', { ...PLATE, ...CENTRED, fontSize: 18 })],
    },
    button('btnGet', '领取', 'yellow', { x: 69, y: 149, width: 116, height: 52, sound: 'normal' }),
  ],
} as const satisfies ViewDescription;
