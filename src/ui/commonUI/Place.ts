import type { PropertyValue } from '#engine/view/ViewDescription';

/** Where a shared piece lies, and any further property of its node. */
export type Place = { readonly [property: string]: PropertyValue };
