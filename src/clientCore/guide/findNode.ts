import { LayerManager } from '#clientCore/frame/LayerManager';
import { boxes, floatingWords, screens } from '#clientCore/frame/openScreens';
import { List } from '#engine/List';
import { Sprite } from '#engine/Sprite';
import { getNodeFinder } from './nodeFinders';

const LAYERS: Record<string, () => Sprite> = {
  map: () => LayerManager.mapLayer,
  joystick: () => LayerManager.joyLayer,
  main: () => LayerManager.uiLayer,
  story: () => LayerManager.upMainLayer,
  alert: () => LayerManager.alertLayer,
  guide: () => LayerManager.guideLayer,
};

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

function rootOf(name: string): Sprite | null | undefined {
  if (name === 'words') return floatingWords();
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
