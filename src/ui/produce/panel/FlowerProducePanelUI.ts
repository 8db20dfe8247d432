/*
 * Fills the strip for a flower kind. The slot list and boxPlantInfo take the same area on the
 * left, so they are alternatives. The list ends at 14 + 464 = 478, just before the captions at
 * 490.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';
import { INK, label, words } from '../../commonUI/text';
import { STRIP, slotList, speedUpButton } from './strip';

const heading = { x: 490, fontSize: 20, color: INK.soft } as const;
/**
 * Values start 94 to the right of their captions, so a longer caption needs a larger x here.
 */
const value = { x: 584, fontSize: 20, bold: true } as const;

/** The planted flowers of a kind, or what one would yield. */
export const FlowerProducePanelUI = {
  type: 'View',
  props: STRIP,
  child: [
    slotList(464),
    {
      type: 'Box',
      props: { var: 'boxPlantInfo', x: 90, y: 16, width: 300, height: 104 },
      child: [
        itemCell('mcSeed', {}, 0.6),
        { type: 'Image', props: { skin: 'produce/arrow.png', x: 124, y: 22, width: 40, height: 44 } },
        itemCell('mcFlower', { x: 196 }, 0.6),
      ],
    },
    words('种植上限:', { ...heading, y: 36 }),
    label('txtFloweer', { ...value, y: 36 }),
    words('花朵库存:', { ...heading, y: 76 }),
    label('txtHas', { ...value, y: 76 }),
    speedUpButton,
  ],
} as const satisfies ViewDescription;
