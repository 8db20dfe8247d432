import type { Image } from '../Image';
import type { Label } from '../Label';
import type { Sprite } from '../Sprite';

export type PropertyValue = string | number | boolean;

export interface NodeDescription {
  /** The node's kind, or just a label where `runtime` says what to make. */
  readonly type: string;
  readonly props?: {
    /** The field of the view that receives the node. */
    readonly var?: string;
    /** The node's name inside its parent. */
    readonly name?: string;
    /** Another view, or the registered name of a class, to make for this node. */
    readonly runtime?: string | ViewDescription;
    /** What the node is to its parent: a list's cell, a mask or a hit area. */
    readonly renderType?: 'render' | 'mask' | 'hit';
    readonly [property: string]: PropertyValue | ViewDescription | undefined;
  };
  readonly child?: readonly NodeDescription[];
  readonly compId?: number;
}

export interface Keyframe {
  readonly index: number;
  readonly value: PropertyValue;
  readonly tween?: boolean;
  readonly tweenMethod?: string;
  readonly label?: string | null;
}

export interface AnimationDescription {
  readonly name: string;
  readonly id?: number;
  readonly frameRate: number;
  /** 0 waits to be played; 1 plays once and 2 loops from the start. */
  readonly action?: number;
  readonly nodes: readonly {
    readonly target: number;
    readonly keyframes: { readonly [property: string]: readonly Keyframe[] };
  }[];
}

/** The display tree of a screen, panel or cell, as data that all its instances share. */
export interface ViewDescription extends NodeDescription {
  readonly type: 'View' | 'Dialog' | 'Box';
  readonly animations?: readonly AnimationDescription[];
}

/** The class behind each kind of node. Layers above the engine add their own kinds. */
export interface NodeKinds {
  Sprite: Sprite;
  Box: Sprite;
  Image: Image;
  Label: Label;
}

/** Every node of a description that fills a field, cell templates left out. */
type Named<Node> = Node extends { props: { var: string } } ? Node | NamedBelow<Node> : NamedBelow<Node>;
type NamedBelow<Node> = Node extends { type: 'List' }
  ? never
  : Node extends { child: readonly (infer Child)[] }
    ? Named<Child>
    : never;

type Made<Node> = Node extends { props: { runtime: infer Runtime } }
  ? Runtime extends ViewDescription
    ? Sprite & ViewFields<Runtime>
    : Sprite
  : Node extends { type: infer Kind extends keyof NodeKinds }
    ? NodeKinds[Kind]
    : Sprite;

/** The fields that a view has, worked out from its description. */
export type ViewFields<Description> = {
  [Node in NamedBelow<Description> as Node extends { props: { var: infer Name extends string } }
    ? Name
    : never]: Made<Node>;
};
