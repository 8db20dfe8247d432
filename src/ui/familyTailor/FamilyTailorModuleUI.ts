import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture, SCENE } from '../commonUI/nodes';
import { screenHead } from '../commonUI/windowParts';

/** The room of the hut or the temple, in which the suit list and the make panel take turns. */
export const FamilyTailorModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    picture('bg', SCENE),
    { type: 'Box', props: { var: 'boxPanel', mouseThrough: true } },
    ...screenHead('服装神殿', 'btnBack'),
  ],
} as const satisfies ViewDescription;
