import { BaseModule } from '#core/base/BaseModule';
import { List } from '#engine/List';
import { Sprite } from '#engine/Sprite';
import { LayerManager } from './LayerManager';
import { getNodeFinder } from './nodeFinders';

const LAYERS: Record<string, () => Sprite> = {
  map: () => LayerManager.mapLayer,
  joystick: () => LayerManager.joyLayer,
  main: () => LayerManager.uiLayer,
  story: () => LayerManager.upMainLayer,
  alert: () => LayerManager.alertLayer,
  guide: () => LayerManager.guideLayer,
};

/** Returns the open modules and dialogs, the topmost last. Returns none before the layers exist. */
export function screens(): BaseModule[] {
  return (LayerManager.mainLayer?.children ?? []).filter((child) => child instanceof BaseModule);
}

/** Returns the boxes that lie above all screens: questions, rewards and notices. */
export function boxes(): BaseModule[] {
  return notices()
    .filter((child) => child instanceof BaseModule)
    .filter((box) => !isWords(box));
}

/**
 * Finds a node by its path: the name of an open module and then fields of it, as in `mail.MailModule.list[2]`. A path
 * can also begin with `dialog`, `words`, a layer such as `alert`, or a name from `registerNodeFinder`. A path that
 * begins with a dot, as in `.list[2]`, starts at the topmost module.
 */
export function findNode(path: string): Sprite | null {
  if (path.startsWith('.'))
    return follow(
      screens().findLast((screen) => !screen.isDialog),
      path,
    );
  const module = screens().findLast(({ name }) => name && `${path}.`.startsWith(`${name}.`));
  if (module) return follow(module, path.slice(module.name.length + 1));
  const [root] = path.split('.');
  const rest = path.slice(root.length + 1);
  const landmark = getNodeFinder(root);
  if (landmark) {
    const [thing] = rest.split('.');
    const found = thing && landmark(thing);
    return found ? follow(found, rest.slice(thing.length + 1)) : follow(landmark(), rest);
  }
  return follow(rootOf(root), rest);
}

function notices(): Sprite[] {
  const { alertLayer, systemLayer } = LayerManager;
  return alertLayer ? [...alertLayer.children, ...systemLayer.children] : [];
}

function isWords(node: Sprite): boolean {
  return node.name === 'words';
}

function rootOf(name: string): Sprite | null | undefined {
  if (name === 'words') return notices().findLast(isWords);
  if (name === 'dialog') return boxes().at(-1) ?? screens().findLast((screen) => screen.isDialog);
  return LAYERS[name]?.();
}

/** Follows a path down from a node. Each step is a field, the name of a child, or the index of a cell in a list. */
function follow(root: Sprite | null | undefined, path: string): Sprite | null {
  let node: unknown = root;
  for (const step of path.split(/[.[\]]+/).filter(Boolean)) {
    if (!(node instanceof Sprite)) return null;
    const field = (node as unknown as Record<string, unknown>)[step];
    node =
      node instanceof List && /^\d+$/.test(step)
        ? node.getCell(Number(step))
        : (field ?? node.getChildByName(step));
  }
  return node instanceof Sprite ? node : null;
}
