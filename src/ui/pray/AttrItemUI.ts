/*
 * Draws one attribute row with an icon, a name and three figures.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label } from '../commonUI/text';

/**
 * Shared with the headings in AttrUIUI. The columns are 120 apart, the width of FIGURE, and the
 * last ends at 476, the row's width.
 */
export const COLUMNS = { total: 116, stars: 236, prayers: 356 } as const;
export const FIGURE = { ...CENTRED, width: 120, height: 23, fontSize: 20 } as const;

/**
 * In txName, align comes after the spread and so overrides the centring.
 */
export const AttrItemUI = {
  type: 'Box',
  props: { width: 476, height: 23 },
  child: [
    { type: 'Image', props: { var: 'ico', x: 12, y: -3, width: 30, height: 30 } },
    label('txName', { ...FIGURE, x: 48, align: 'left', color: INK.soft }),
    label('all', { ...FIGURE, x: COLUMNS.total }),
    label('starAdd', { ...FIGURE, x: COLUMNS.stars, color: INK.good }),
    label('prayAdd', { ...FIGURE, x: COLUMNS.prayers, color: INK.good }),
  ],
} as const satisfies ViewDescription;
