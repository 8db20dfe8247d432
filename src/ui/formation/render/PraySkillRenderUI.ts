/*
 * Draws one card in the list of PrayUI: icon, name, energy cost and description.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * Sizes the card, its paper and `imgSelect` alike. PrayUI counts on 364 by 156 for its three
 * columns and rows.
 */
const CARD = { width: 364, height: 156 } as const;

/**
 * `imgSelect` comes last, so the mark of the chosen card lies over the rest. A third line of
 * `txtDes` would need 3 * 19 + 2 * 4 = 65 of the 52 there is, so long text is cut off.
 */
export const PraySkillRenderUI = {
  type: 'Box',
  props: CARD,
  child: [
    ground('paper', CARD),
    { type: 'Image', props: { var: 'imgIcon', x: 16, y: 10, width: 74, height: 74 } },
    label('txtName', { x: 100, y: 18, fontSize: 26 }),
    words('能量消耗：', { x: 100, y: 54, fontSize: 20, color: INK.soft }),
    label('txtCost', { x: 200, y: 54, fontSize: 20, color: INK.good }),
    label('txtDes', {
      x: 16,
      y: 88,
      width: 336,
      height: 52,
      fontSize: 19,
      leading: 4,
      wordWrap: true,
      overflow: 'hidden',
    }),
    { type: 'Image', props: { ...CARD, var: 'imgSelect', skin: 'formation/chosen.png' } },
  ],
} as const satisfies ViewDescription;
