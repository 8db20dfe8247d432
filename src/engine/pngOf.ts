import { Rectangle } from 'pixi.js';
import type { Sprite } from './Sprite';
import { stage } from './stage';

/** Draws a node into a PNG of the same size. Children that reach beyond the node are cut off. */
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
