/*
 * Describes one fighter on the battle ground as a set of empty boxes for the figure, buffs and
 * effects, plus a hit point bar. The figure's box has its origin at the feet, and the bar hangs
 * above the top of the 150 by 180 box.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Both bars use this rectangle, so when hpBarUp is made shorter, hpBarDown shows behind it.
 */
const BAR = { x: 24, y: 9, width: 98, height: 14 };

/** The fighter's feet are at 75, 180. */
export const FighterUI = {
  type: 'Box',
  props: { width: 150, height: 180 },
  child: [
    { type: 'Box', props: { var: 'boxRole', x: 75, y: 180 } },
    {
      type: 'Box',
      props: { var: 'boxHp', x: 10, y: -76, width: 126, height: 32 },
      child: [
        { type: 'Image', props: { skin: 'battle/hpBack.png', x: 20, y: 6, width: 105, height: 20 } },
        { type: 'Image', props: { ...BAR, var: 'hpBarDown', skin: 'battle/hpDown.png' } },
        { type: 'Image', props: { ...BAR, var: 'hpBarUp', skin: 'battle/hpUp.png' } },
        { type: 'Image', props: { var: 'imgType', x: -4, width: 32, height: 32 } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxBuffDown', x: 15, y: 184 },
      child: [{ type: 'Box', props: { var: 'buffCon' } }],
    },
    { type: 'Box', props: { var: 'boxEffect', x: 75, y: 30 } },
  ],
} as const satisfies ViewDescription;
