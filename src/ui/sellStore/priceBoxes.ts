import { PriceRenderUI } from './PriceRenderUI';

/** The two prices of an offer, side by side. `showPrices` fills them and centres one that is alone. */
export const priceBoxes = (y: number) =>
  [
    { type: 'Box', props: { var: 'boxPrice_0', y, runtime: PriceRenderUI } },
    { type: 'Box', props: { var: 'boxPrice_1', y, centerX: -34, runtime: PriceRenderUI } },
  ] as const;
