/*
 * Lays out two picture buttons side by side.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The name selects the picture too. The two x values are 400 apart, so buttons 320 wide leave a
 * gap of 80 pixels.
 */
const choice = <const Name extends string>(name: Name, x: number) => {
  const look = { skin: `shoppingMall/${name}.png`, width: 320, height: 380, isScale: true, sound: 'normal' };
  return { type: 'VelaButton', props: { ...look, x, y: 190, var: name } } as const;
};

/** The two counters of the divine tree's shop. */
export const TreeShopSelectPanelUI = {
  type: 'View',
  props: { width: 720, height: 380, mouseThrough: true },
  child: [choice('btnItemExchange', 160), choice('btnClothExchange', 560)],
} as const satisfies ViewDescription;
