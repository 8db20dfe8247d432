import { PriceRenderUI } from './PriceRenderUI';

/** The two prices of an offer, side by side. `showPrices` fills and centres them. */
export const priceBoxes = (y: number) =>
  [
    { type: 'Box', props: { var: 'boxPrice_0', y, runtime: PriceRenderUI } },
    { type: 'Box', props: { var: 'boxPrice_1', y, runtime: PriceRenderUI } },
  ] as const;
