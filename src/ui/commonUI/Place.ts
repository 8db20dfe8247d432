import type { NodeKinds, PropertyValue } from '#engine/view/ViewDescription';

type PropertyOf<Node> = Node extends unknown ? keyof Node & string : never;

/** Where a shared piece lies, and any further property that some kind of node has. */
export type Place = {
  readonly [Property in Exclude<PropertyOf<NodeKinds[keyof NodeKinds]>, 'name'>]?: PropertyValue;
} & { readonly name?: string; readonly renderType?: 'render' | 'mask' | 'hit' };
