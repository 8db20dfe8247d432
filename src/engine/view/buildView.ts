import { Image } from '../Image';
import { Label } from '../Label';
import { Sprite } from '../Sprite';
import type { NodeDescription, ViewDescription } from './ViewDescription';

type NodeClass = new () => Sprite;

const classes = new Map<string, NodeClass>([
  ['Sprite', Sprite],
  ['Box', Sprite],
  ['Image', Image],
  ['Label', Label],
]);

/** Names a class for descriptions; a later registration of the same name replaces the earlier. */
export function registerClass(name: string, nodeClass: NodeClass): void {
  classes.set(name, nodeClass);
}

const STRUCTURE = new Set(['var', 'name', 'runtime', 'renderType']);

/** Builds the described tree into the view and sets its fields. */
export function buildView(description: ViewDescription, view: Sprite): void {
  applyProperties(view, description);
  addChildren(view, description, view);
}

function addChildren(parent: Sprite, description: NodeDescription, view: Sprite): void {
  for (const child of description.child ?? []) {
    const node = makeNode(child);
    applyProperties(node, child);
    if (child.props?.name) node.name = child.props.name;
    if (child.props?.var) (view as unknown as Record<string, Sprite>)[child.props.var] = node;
    addChildren(node, child, view);
    parent.addChild(node);
  }
}

function makeNode(description: NodeDescription): Sprite {
  const name = description.props?.runtime ?? description.type;
  const nodeClass = typeof name === 'string' ? classes.get(name) : undefined;
  if (!nodeClass) throw new Error(`no class is registered for the node type ${name}`);
  return new nodeClass();
}

/** A property that the node's kind does not have is ignored. */
function applyProperties(node: Sprite, description: NodeDescription): void {
  for (const [property, value] of Object.entries(description.props ?? {})) {
    if (!STRUCTURE.has(property) && property in node)
      (node as unknown as Record<string, unknown>)[property] = value;
  }
}
