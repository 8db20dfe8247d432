import type { ViewDescription } from '#engine/view/ViewDescription';

const BRANCH = { skin: 'secretTrainingGame/branch.png', y: -107, width: 210, height: 187 } as const;

/** A segment of the trunk. Its origin is the middle of its upper edge. */
export const mcTreeItemUI = {
  type: 'Box',
  child: [
    { type: 'Image', props: { ...BRANCH, var: 'mcLeft', x: -299 } },
    { type: 'Image', props: { ...BRANCH, var: 'mcRight', x: 298, scaleX: -1 } },
    { type: 'Image', props: { skin: 'secretTrainingGame/trunk.png', x: -100, width: 199, height: 100 } },
  ],
} as const satisfies ViewDescription;
