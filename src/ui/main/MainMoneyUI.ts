import type { ViewDescription } from '#engine/view/ViewDescription';
import { MoneyBoxUI } from './render/MoneyBoxUI';

/** The currency bar. */
export const MainMoneyUI = {
  type: 'View',
  props: { width: 782, height: 50, anchorX: 1, mouseThrough: true },
  child: [
    {
      type: 'List',
      props: { var: 'listMoney', y: 5, width: 782, height: 40, repeatX: 4, spaceX: -6, mouseThrough: true },
      child: [{ type: 'MoneyBox', props: { runtime: MoneyBoxUI, renderType: 'render' } }],
    },
  ],
} as const satisfies ViewDescription;
