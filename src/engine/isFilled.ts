import type { Texture } from 'pixi.js';

const probe = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!;

/** Whether a pixel of a picture is not transparent. Returns false if the picture has not loaded. */
export function isFilled({ source, frame }: Texture, x: number, y: number): boolean {
  if (!(source.resource instanceof ImageBitmap)) return false;
  probe.clearRect(0, 0, 1, 1);
  probe.drawImage(source.resource, -Math.floor(frame.x + x), -Math.floor(frame.y + y));
  return probe.getImageData(0, 0, 1, 1).data[3] > 0;
}
