/*
 * Describes the strip that shows the order of moves, with a fixed frame at the right end marking
 * the fighter now acting.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined, words } from '../../commonUI/text';

/**
 * A card 74 wide at the right end of mcCon covers 574 to 648, exactly in the middle of the frame.
 */
export const SeqUI = {
  type: 'Box',
  props: { width: 662, height: 104 },
  child: [
    {
      type: 'Image',
      props: { skin: 'battle/capsule.png', width: 662, height: 100, sizeGrid: '24,24,24,24' },
    },
    { type: 'Box', props: { var: 'mcCon', x: 14, width: 634, height: 100 } },
    { type: 'Image', props: { skin: 'battle/headFrame.png', x: 568, y: 5, width: 86, height: 90 } },
    words('行动中', { ...outlined('yellow', 20), x: 568, y: 86, width: 86, align: 'center' }),
  ],
} as const satisfies ViewDescription;
