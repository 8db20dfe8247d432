import type { ViewDescription } from '#engine/view/ViewDescription';

/** An empty frame: the family's panels come from code. */
export const FamilyModuleUI = { type: 'View' } as const satisfies ViewDescription;
