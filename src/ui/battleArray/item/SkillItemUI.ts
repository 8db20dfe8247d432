/*
 * Lays out one skill cell: an icon with a banner across it and a name below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';

/**
 * imgUse and ico share the middle (58, 65), so moving one means moving the other.
 */
export const SkillItemUI = {
  type: 'Box',
  props: { width: 116, height: 152 },
  child: [
    { type: 'Image', props: { var: 'ico', x: 11, y: 18, width: 94, height: 94 } },
    {
      type: 'Image',
      props: { var: 'imgUse', skin: 'battleArray/useing.png', x: 16, y: 48, width: 84, height: 34 },
    },
    label('txName', { ...CENTRED, y: 120, width: 116, height: 26, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;
