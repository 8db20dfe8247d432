/*
 * Describes one team tab with a background and two layers of equal size over it: the open state
 * with icon, name and gauge, and the locked state with its condition. Code picks the layer to show
 * and the background's frame, one of three stacked in the skin.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { lock } from '../adventure/parts';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label } from '../commonUI/text';
import { gauge, skinOf } from './parts';

/**
 * Both layers and the lock's place derive from this: 236 / 2 - 32 = 86 centres the 64 wide lock.
 */
export const TAB = { width: 236, height: 152 } as const;
/**
 * Full length of the gauge. It is centred with (236 - 198) / 2 = 19 on either side.
 */
export const TAB_BAR = 198;

/** A team with its current activity, or the condition that unlocks it. */
export const TabPanelUI = {
  type: 'Box',
  props: TAB,
  child: [
    { type: 'Clip', props: { ...TAB, var: 'clipBg', skin: skinOf('tab'), clipY: 3 } },
    {
      type: 'Box',
      props: { ...TAB, var: 'boxOpen' },
      child: [
        picture('imgState', { x: 16, y: 18, width: 80, height: 80 }),
        label('txtName', { x: 106, y: 26, fontSize: 28, bold: true }),
        label('txtState', { x: 106, y: 66 }),
        ...gauge('imgProgress', { x: (TAB.width - TAB_BAR) / 2, y: 108, width: TAB_BAR }),
      ],
    },
    {
      type: 'Box',
      props: { ...TAB, var: 'boxLock' },
      child: [
        lock({ x: TAB.width / 2 - 32, y: 24 }),
        label('txtLock', { ...CENTRED, y: 96, width: TAB.width, height: 30, fontSize: 19, color: INK.soft }),
      ],
    },
  ],
} as const satisfies ViewDescription;
