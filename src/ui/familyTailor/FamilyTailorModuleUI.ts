import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture, SCENE } from '../commonUI/nodes';
import { screenHead } from '../commonUI/windowParts';

/** The room of the tailor hut or the temple. It shows the list of suits or the panel for making one. */
export const FamilyTailorModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    picture('bg', SCENE),
    { type: 'Box', props: { var: 'boxPanel', mouseThrough: true } },
    ...screenHead('服装神殿', 'btnBack'),
  ],
} as const satisfies ViewDescription;
