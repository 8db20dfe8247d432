import type { Place } from '../commonUI/Place';
import { label } from '../commonUI/text';

/** A currency's icon with an amount beside it. */
export const coinLine = <const Icon extends string, const Amount extends string>(
  icon: Icon,
  amount: Amount,
  place: Place,
) =>
  ({
    type: 'Image',
    props: { width: 40, height: 40, ...place, var: icon },
    child: [label(amount, { x: 44, height: 40, valign: 'middle', fontSize: 26 })],
  }) as const;
