/*
 * Describes one row of the chronicle: a leaf, the text, and a stamp with its date. Stamp and date
 * share `boxComplete`, so they tilt and can be hidden as one.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { ornament } from './albumParts';

/**
 * Fits the list in `EventPanelUI`, which shows five rows at once: 5 × 92 + 4 × 10 = 500.
 */
const SIZE = { width: 1112, height: 92 } as const;

/** An entry of the chronicle, stamped with its date once it is achieved. */
export const EventListRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    ornament('collection/event/leaf.png', { x: 22, y: 22, width: 48, height: 48 }),
    label('txtDetail', { x: 88, width: 830, height: 92, fontSize: 24, valign: 'middle', wordWrap: true }),
    {
      type: 'Box',
      props: { var: 'boxComplete', x: 936, y: 18, width: 156, height: 64, rotation: -4 },
      child: [
        ornament('collection/event/stamp.png', { width: 156, height: 64 }),
        label('txtTime', { ...CENTRED, width: 156, height: 64, color: INK.bad }),
      ],
    },
  ],
} as const satisfies ViewDescription;
