import { Clip } from './Clip';
import { Image } from './Image';
import { Label, wordsOf } from './Label';
import type { Sprite } from './Sprite';

/** What the player sees of a node, for comparison. Numbers are left out, since they count what taps do. */
export function lookOf(node: Sprite): string {
  if (!node.visible) return '';
  return [ownLook(node), ...node.children.map(lookOf)].join(' ');
}

function ownLook(node: Sprite): string {
  if (node instanceof Label) return wordsOf(node.text);
  if (node instanceof Clip) return `${node.skin} ${node.index}`;
  return node instanceof Image ? node.skin : '';
}
