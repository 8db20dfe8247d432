import { Rectangle } from 'pixi.js';
import type { Sprite } from './Sprite';
import { stage } from './stage';

/** What lies within a node's own size, as a PNG with one pixel for each of the node's. */
export function pngOf({ container, width, height }: Sprite): Promise<Blob> {
  const { isRenderGroup } = container;
  const frame = new Rectangle(0, 0, width, height);
  const canvas = stage.renderer.extract.canvas({ target: container, frame, resolution: 1 });
  container.isRenderGroup = isRenderGroup;
  return new Promise((resolve, reject) =>
    canvas.toBlob!(
      (png) => (png ? resolve(png) : reject(new Error('the picture is too large'))),
      'image/png',
    ),
  );
}
