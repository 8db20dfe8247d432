import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { label } from '../../commonUI/text';

/** A line of a finished chapter's summary. */
export const AdvPlotItemUI = {
  type: 'Box',
  props: { width: 360, height: 124 },
  child: [
    picture('imgBg', {
      skin: 'commonUI/ground_cream.png',
      sizeGrid: '24,24,24,24',
      width: 360,
      top: 0,
      bottom: 0,
    }),
    label('txt', {
      x: 28,
      top: 0,
      bottom: 0,
      width: 304,
      fontSize: 21,
      leading: 5,
      wordWrap: true,
      valign: 'middle',
    }),
  ],
} as const satisfies ViewDescription;
