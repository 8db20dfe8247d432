import type { NodeKinds, PropertyValue } from '#engine/view/ViewDescription';

type PropertyOf<Node> = Node extends unknown ? keyof Node & string : never;

/** The position of a shared part, and any other property of any kind of node. */
export type Place = {
  readonly [Property in Exclude<PropertyOf<NodeKinds[keyof NodeKinds]>, 'name'>]?: PropertyValue;
} & { readonly name?: string; readonly renderType?: 'render' | 'mask' | 'hit' };
