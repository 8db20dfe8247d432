import { Image } from '#engine/Image';
import { getTexture, loadTexture } from '#engine/loader';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';

/**
 * Smallest area of a large picture, in square pixels. Screens do not wait for smaller pictures, because players hardly
 * notice if those appear late.
 */
const LARGE_AREA = 200 * 200;
/** Longest wait in milliseconds. After that, the screen appears without the missing pictures. */
const LONGEST_WAIT = 3000;

function missing(node: Sprite): string[] {
  if (!node.visible) return [];
  const isMissing = node instanceof Image && node.skin !== '' && !getTexture(node.skin);
  const isLarge = node.width * node.height >= LARGE_AREA;
  return [...(isMissing && isLarge ? [node.skin] : []), ...node.children.flatMap(missing)];
}

/** Waits until the large pictures of a screen have loaded, but no longer than `LONGEST_WAIT`. */
export async function waitForLargePictures(screen: Sprite): Promise<void> {
  const paths = missing(screen);
  if (paths.length === 0) return;
  await new Promise<void>((resolve) => {
    timer.once(LONGEST_WAIT, resolve, resolve);
    void Promise.all(paths.map(loadTexture)).then(() => {
      timer.clear(resolve, resolve);
      resolve();
    });
  });
}
