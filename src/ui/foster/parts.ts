import type { Place } from '../commonUI/Place';
import { CENTRED, INK } from '../commonUI/text';

/** The width of the three pages. */
export const WIDTH = 452;

/** The name of a section, 30 high, on a line across the page. */
export const heading = (text: string, place: Place) =>
  ({
    type: 'Image',
    props: { skin: 'foster/heading.png', width: WIDTH, height: 30, ...place },
    child: [
      { type: 'Label', props: { ...CENTRED, text, width: WIDTH, height: 30, fontSize: 22, color: INK.soft } },
    ],
  }) as const;

/** The ground of a line of figures, in one of two colours. */
export const STRIPE = { skin: 'foster/di2.png', sizeGrid: '12,14,12,14' } as const;
