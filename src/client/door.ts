/*
 * Puts an object on window through which tests read the place or text of a sprite, found by a
 * dotted path.
 */
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** The page's door for tests: finds what is on the stage by the path of its fields. */
const game = {
  where(path: string): { x: number; y: number; width: number; height: number } | null {
    const node = find(path);
    if (!node?.displayed) return null;
    const box = node.container.getBounds();
    return { x: box.x, y: box.y, width: box.width, height: box.height };
  },
  text(path: string): string | null {
    const node = find(path);
    return node instanceof Label ? node.text : null;
  },
};

function find(path: string): Sprite | null {
  // For 'home.coinBar.txt', the stage child named 'home' comes first, then its field coinBar, then
  // that one's field txt.
  const [root, ...fields] = path.split('.');
  let node: unknown = stage.getChildByName(root);
  // A missing step gives undefined and stays so through the remaining fields, and the last line
  // turns it into null.
  for (const field of fields) node = (node as Record<string, unknown> | null)?.[field];
  return node instanceof Sprite ? node : null;
}

declare global {
  interface Window {
    game: typeof game;
  }
}
window.game = game;
