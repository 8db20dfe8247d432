import type { Box } from '../Box';
import type { Button } from '../Button';
import type { Circle } from '../Circle';
import type { Clip } from '../Clip';
import type { ComboBox } from '../ComboBox';
import type { FontClip } from '../FontClip';
import type { HBox } from '../HBox';
import type { HSlider } from '../HSlider';
import type { HTMLDivElement } from '../HTMLDivElement';
import type { Image } from '../Image';
import type { Label } from '../Label';
import type { Line } from '../Line';
import type { List } from '../List';
import type { Panel } from '../Panel';
import type { Pie } from '../Pie';
import type { Poly } from '../Poly';
import type { Rect } from '../Rect';
import type { Sprite } from '../Sprite';
import type { SkeletonPlayer } from '../skeleton/SkeletonPlayer';
import type { TextArea } from '../TextArea';
import type { TextInput } from '../TextInput';
import type { Timeline } from '../Timeline';
import type { VBox } from '../VBox';

export type PropertyValue = string | number | boolean;

export interface NodeDescription {
  /** The kind of node to create. Ignored if `runtime` is set. */
  readonly type: string;
  readonly props?: {
    /** The name of the view's field that holds the node. */
    readonly var?: string;
    /** The name by which `getChildByName` finds the node. */
    readonly name?: string;
    /** The view or the registered class to create instead of `type`. */
    readonly runtime?: string | ViewDescription;
    /** Set for a node that is not a normal child, but the cell, mask or hit area of its parent. */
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
  /**
   * How the animation starts. 0 waits for a call of `play`. 1 plays once and 2 loops, both as soon as the view is on
   * the stage.
   */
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

/** The class for each kind of node and each registered name. Other folders add their own classes to this interface. */
export interface NodeKinds {
  Sprite: Image;
  Box: Box;
  HBox: HBox;
  VBox: VBox;
  Image: Image;
  Label: Label;
  Text: Label;
  Button: Button;
  SkeletonPlayer: SkeletonPlayer;
  Clip: Clip;
  FontClip: FontClip;
  Rect: Rect;
  Circle: Circle;
  Pie: Pie;
  Poly: Poly;
  Line: Line;
  Panel: Panel;
  List: List;
  TextInput: TextInput;
  TextArea: TextArea;
  HTMLDivElement: HTMLDivElement;
  ComboBox: ComboBox;
  HSlider: HSlider;
}

type Child<Node> = Node extends { child: readonly (infer Each)[] } ? Each : never;

/** All nodes in a description that have a `var`, except those in the cells of lists. */
type Named<Node> = Node extends { props: { var: string } } ? Node | NamedBelow<Node> : NamedBelow<Node>;
type NamedBelow<Node> = Named<
  Node extends { type: 'List' } ? Exclude<Child<Node>, CellTemplate> : Child<Node>
>;
type CellTemplate = { props: { renderType: 'render' } };

type Kind<Name> = Name extends keyof NodeKinds ? NodeKinds[Name] : Sprite;

type Made<Node> = Node extends { props: { runtime: infer Runtime } }
  ? Runtime extends ViewDescription
    ? Built<Runtime>
    : Kind<Runtime>
  : Node extends { type: 'List' }
    ? List<Cell<Extract<Child<Node>, CellTemplate>>>
    : Node extends { type: infer Type }
      ? Kind<Type>
      : Sprite;

/** The cell of a list. It has a field for each `var` in its description. */
type Cell<Template> = Template extends { child: unknown }
  ? Made<Template> & ViewFields<Template>
  : Made<Template>;

type Animation<Description> = Description extends { animations: readonly (infer Each)[] } ? Each : never;

/** The fields of a view, derived from its description. */
export type ViewFields<Description> = {
  [Node in NamedBelow<Description> as Node extends { props: { var: infer Name extends string } }
    ? Name
    : never]: Made<Node>;
} & {
  [Each in Animation<Description> as Each extends { name: infer Name extends string }
    ? Name
    : never]: Timeline;
};

/** The type of the view that a description builds: the class of its root, and its fields. */
export type Built<Description extends ViewDescription> = Kind<Description['type']> & ViewFields<Description>;
