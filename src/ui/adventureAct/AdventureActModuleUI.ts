/*
 * Places six trial cards in a grid of three columns inside a window, under a screen heading.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { ground, screenHead } from '../commonUI/windowParts';
import { ActRenderUI, TRIAL_CARD } from './ActRenderUI';

const COLUMNS = 3;
const GAP = 14;

/**
 * Fills rows from the left: index 4 is column 1, row 1, so x = 119 + 370 = 489 and y = 131 + 290 =
 * 421.
 */
const cell = <const Index extends number>(index: Index) =>
  ({
    type: 'Box',
    props: {
      var: `mc_${index}`,
      runtime: ActRenderUI,
      x: 119 + (index % COLUMNS) * (TRIAL_CARD.width + GAP),
      y: 131 + Math.floor(index / COLUMNS) * (TRIAL_CARD.height + GAP),
    },
  }) as const;

export const AdventureActModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    ground('window', { x: 79, y: 92, width: 1176, height: 644 }),
    cell(0),
    cell(1),
    cell(2),
    cell(3),
    cell(4),
    cell(5),
    ...screenHead('试炼', 'btnClose'),
  ],
} as const satisfies ViewDescription;
