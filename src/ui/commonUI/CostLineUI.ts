import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from './text';

/** A price: an icon and a number on a capsule. */
export const CostLineUI = {
  type: 'Box',
  props: { width: 180, height: 44 },
  child: [
    {
      type: 'Image',
      props: { skin: 'commonUI/capsule.png', left: 10, right: 0, y: 4, height: 36, sizeGrid: '0,18,0,18' },
    },
    { type: 'Image', props: { var: 'imgIcon', width: 44, height: 44 } },
    label('txtNum', { left: 44, right: 10, y: 2, height: 36, align: 'center', valign: 'middle', bold: true }),
  ],
} as const satisfies ViewDescription;
