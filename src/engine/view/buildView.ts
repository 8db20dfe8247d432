import { Point } from 'pixi.js';
import { Box } from '../Box';
import { Button } from '../Button';
import { Circle } from '../Circle';
import { Clip } from '../Clip';
import { ComboBox } from '../ComboBox';
import { FontClip } from '../FontClip';
import { HBox } from '../HBox';
import { HSlider } from '../HSlider';
import { HTMLDivElement } from '../HTMLDivElement';
import { Image } from '../Image';
import { Label } from '../Label';
import { Line } from '../Line';
import { List } from '../List';
import { Panel } from '../Panel';
import { Pie } from '../Pie';
import { Poly } from '../Poly';
import { Rect } from '../Rect';
import type { Sprite } from '../Sprite';
import { SkeletonPlayer } from '../skeleton/SkeletonPlayer';
import { TextArea } from '../TextArea';
import { TextInput } from '../TextInput';
import { Timeline } from '../Timeline';
import { VBox } from '../VBox';
import type { NodeDescription, ViewDescription } from './ViewDescription';

export type NodeClass = new () => Sprite;

const classes = new Map<string | ViewDescription, NodeClass>(
  Object.entries({
    Sprite: Image,
    Box,
    HBox,
    VBox,
    Image,
    Label,
    Text: Label,
    Button,
    Panel,
    List,
    TextInput,
    TextArea,
    HTMLDivElement,
    ComboBox,
    HSlider,
    SkeletonPlayer,
    Clip,
    FontClip,
    Rect,
    Circle,
    Pie,
    Poly,
    Line,
  }),
);

/**
 * Registers the class for a name in descriptions, and replaces an earlier one. If it is registered for a view
 * description instead of a name, other views use the class wherever they contain that view.
 */
export function registerClass(name: string | ViewDescription, nodeClass: NodeClass): void {
  classes.set(name, nodeClass);
}

/**
 * Returns the class for a name or a view description. For a description, it is created on first use, and extends the
 * class of the view's root.
 */
export function classOf(name: string | ViewDescription): NodeClass {
  const known = classes.get(name);
  if (known) return known;
  if (typeof name === 'string') throw new Error(`no class is registered for the node type ${name}`);
  const description = name;
  const Base = classOf(description.type);
  const made = class extends Base {
    constructor() {
      super();
      buildView(description, this);
    }
  };
  classes.set(description, made);
  return made;
}

/** Properties that control how a node is built. All other ones are set on the node. */
const STRUCTURE = new Set(['var', 'name', 'runtime', 'renderType']);

/** Creates the nodes of a description inside the view, and sets the fields of the view. */
function buildView(description: ViewDescription, view: Sprite): void {
  const nodes = new Map<number, Sprite>();
  fillNode(view, description, view, nodes);
  const { skin } = description.props ?? {};
  if (typeof skin === 'string') view.addChildAt(makeBackground(view, skin), 0);
  for (const animation of description.animations ?? []) {
    const timeline = new Timeline(animation, view, nodes);
    setField(view, animation.name, timeline);
    if (animation.action) timeline.playWhenShown(animation.action === 2);
  }
}

type Nodes = Map<number, Sprite>;

function fillNode(node: Sprite, description: NodeDescription, view: Sprite, nodes: Nodes): void {
  applyProperties(node, description);
  if (description.compId !== undefined) nodes.set(description.compId, node);
  for (const child of description.child ?? []) {
    const { var: field, renderType } = child.props ?? {};
    if (renderType === 'render' && node instanceof List) {
      node.cellMaker = () => makeCell(child);
      continue;
    }
    const part = makeNode(child);
    if (field) setField(view, field, part);
    fillNode(part, child, view, nodes);
    if (renderType === 'mask') node.mask = part;
    else if (renderType === 'hit') node.hitArea = asHitArea(part);
    else node.addChild(part);
  }
}

function makeNode({ type, props }: NodeDescription): Sprite {
  const node = new (classOf(props?.runtime ?? type))();
  node.name = props?.name ?? '';
  return node;
}

function makeCell(description: NodeDescription): Sprite {
  const cell = makeNode(description);
  fillNode(cell, description, cell, new Map());
  return cell;
}

/** Sets the properties of a description on a node. Ignores those that the class does not have. */
function applyProperties(node: Sprite, description: NodeDescription): void {
  for (const [property, value] of Object.entries(description.props ?? {})) {
    if (!STRUCTURE.has(property) && property in node)
      (node as unknown as Record<string, unknown>)[property] = value;
  }
}

/** Returns the background picture of a view. It fills the size of the view, if that was set. */
function makeBackground({ hasOwnWidth, hasOwnHeight }: Sprite, skin: string): Image {
  const ground = new Image(skin);
  if (hasOwnWidth) Object.assign(ground, { left: 0, right: 0 });
  if (hasOwnHeight) Object.assign(ground, { top: 0, bottom: 0 });
  return ground;
}

/** Sets a field of a view. It may replace an inherited property, but not a method or a field of the engine. */
function setField(view: Sprite, name: string, value: unknown): void {
  if (Object.hasOwn(view, name) || typeof (view as unknown as Record<string, unknown>)[name] === 'function') {
    throw new Error(`the name ${name} is taken in ${view.constructor.name}`);
  }
  Object.defineProperty(view, name, { value, writable: true, enumerable: true, configurable: true });
}

/** Returns a hit area with the shape of a node. The node itself is not drawn. */
function asHitArea(node: Sprite) {
  return {
    contains(x: number, y: number): boolean {
      const point = node.parentToLocal(new Point(x, y));
      return node.hitsSelf(point.x, point.y);
    },
  };
}
