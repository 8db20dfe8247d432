import type { ViewDescription } from '#engine/view/ViewDescription';
import { scrollTrack } from '../commonUI/scrollTrack';
import { ground } from '../commonUI/windowParts';
import { albumPage, ornament, PAGE } from './albumParts';
import { CollectListRenderUI } from './CollectListRenderUI';

/** The shelf for collectibles, of which there are none yet. */
export const CollectPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('藏品'),
    ground('inset', { x: 104, y: 118, width: 1156, height: 588 }),
    ornament('collection/collect/empty.png', { x: 602, y: 300, width: 160, height: 160 }),
    ornament('collection/collect/还没有藏品.png', { x: 582, y: 470, width: 200, height: 40 }),
    {
      type: 'List',
      props: { var: 'list', x: 116, y: 130, width: 1110, height: 564, repeatX: 2, spaceX: 10, spaceY: 10 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: CollectListRenderUI } }],
    },
    scrollTrack('boxScroll', 'imgScroll', { x: 1234, y: 130, height: 564 }),
  ],
} as const satisfies ViewDescription;
