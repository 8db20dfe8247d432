/*
 * Describes one partner in the list for the line-up: a framed portrait with level, element and
 * battle type marks, a mark for one already in use, and name and power below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, outlined } from '../../commonUI/text';

/**
 * Base for the two lines of text. The name widens it to 131 and starts at -6, which keeps the same
 * middle, and cuts off what is longer.
 */
const LINE = { ...CENTRED, width: 119, height: 26, fontSize: 20 } as const;

export const PartnerItemUI = {
  type: 'Box',
  props: { width: 119, height: 170 },
  child: [
    { type: 'Image', props: { var: 'ico', x: 8, y: 8, width: 104, height: 104 } },
    { type: 'Image', props: { var: 'imgBg', x: 4, y: 5, width: 112, height: 112 } },
    {
      type: 'Image',
      props: { var: 'imgUse', skin: 'battleArray/useing.png', x: 18, y: 60, width: 84, height: 34 },
    },
    { type: 'Image', props: { var: 'pro', x: 0, y: 2, width: 36, height: 36 } },
    { type: 'Image', props: { var: 'battleType', x: 0, y: 30, width: 26, height: 26 } },
    label('txLv', { ...outlined('blue', 22), x: 56, y: 90, width: 54, align: 'right' }),
    label('txName', { ...LINE, x: -6, y: 116, width: 131, overflow: 'hidden' }),
    label('txtFight', { ...LINE, y: 141, color: INK.good }),
  ],
} as const satisfies ViewDescription;
