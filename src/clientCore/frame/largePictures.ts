import { Image } from '#engine/Image';
import { getTexture, loadTexture } from '#engine/loader';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';

/** A smaller picture that comes late leaves no hole that anybody would see. */
const LARGE = 200 * 200;
/** In milliseconds; whoever has a slow line sees the rest of the screen after that. */
const PATIENCE = 3000;

function missing(node: Sprite): string[] {
  if (!node.visible) return [];
  const isMissing = node instanceof Image && node.skin !== '' && !getTexture(node.skin);
  const isLarge = node.width * node.height >= LARGE;
  return [...(isMissing && isLarge ? [node.skin] : []), ...node.children.flatMap(missing)];
}

/** Resolves when the large pictures that a screen shows are there, but keeps nobody waiting for long. */
export async function largePictures(screen: Sprite): Promise<void> {
  const paths = missing(screen);
  if (paths.length === 0) return;
  await new Promise<void>((resolve) => {
    timer.once(PATIENCE, resolve, resolve);
    void Promise.all(paths.map(loadTexture)).then(() => {
      timer.clear(resolve, resolve);
      resolve();
    });
  });
}
