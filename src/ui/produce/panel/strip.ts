import { button } from '../../commonUI/controls';
import { ProduceItemUI } from '../item/ProduceItemUI';

/** The area below the cards, which each of the panels fills. */
export const STRIP = { width: 832, height: 136 } as const;

export const slotList = (width: number) =>
  ({
    type: 'List',
    props: { var: 'list', x: 14, y: 12, width, height: 108, repeatY: 1, hScrollBarSkin: '' },
    child: [{ type: 'Box', props: { renderType: 'render', runtime: ProduceItemUI } }],
  }) as const;

export const speedUpButton = button('btnSheepUp', '加速', 'blue', { x: 748, y: 68, width: 134, height: 62 });
