import { Clip } from './Clip';
import { Image } from './Image';
import { Label, withoutDigits } from './Label';
import type { Sprite } from './Sprite';

/**
 * Returns the visible texts and pictures of a node as one string, to find out whether they have changed. Numbers are
 * left out, because taps often change a counter.
 */
export function lookOf(node: Sprite): string {
  if (!node.visible) return '';
  return [ownLook(node), ...node.children.map(lookOf)].join(' ');
}

function ownLook(node: Sprite): string {
  if (node instanceof Label) return withoutDigits(node.text);
  if (node instanceof Clip) return `${node.skin} ${node.index}`;
  return node instanceof Image ? node.skin : '';
}
