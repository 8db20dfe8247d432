/*
 * Loads 60 single-colored pictures of different sizes into one sheet at half sharpness, then reads
 * the pixels of each frame back to prove that no copy covers another.
 */
import { expect, test } from 'vitest';
import { SharedSheet } from './SharedSheet';

function flat(width: number, height: number, red: number): string {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = `rgb(${red} 0 0)`;
  pen.fillRect(0, 0, width, height);
  return canvas.toDataURL();
}

test('copies keep their size, share few textures and do not overlap', async () => {
  const sheet = new SharedSheet(0.5);
  const sizes = Array.from({ length: 60 }, (_, index) => [
    100 + ((index * 97) % 400),
    60 + ((index * 61) % 500),
  ]);
  // The red values go from 0 to 236 in steps of 4, so each picture has its own color.
  const paths = sizes.map(([width, height], index) => flat(width, height, index * 4));
  const textures = (await Promise.all(paths.map((path) => sheet.loadTexture(path)))).map((each) => each!);

  // The frames are half as large, but `orig` keeps the full size.
  expect(textures.map(({ width, height }) => [width, height])).toEqual(sizes);
  expect(new Set(textures.map(({ source }) => source)).size).toBeLessThanOrEqual(3);
  for (const [index, { source, frame }] of textures.entries()) {
    const { data } = source.resource
      .getContext('2d')
      .getImageData(frame.x, frame.y, frame.width, frame.height);
    // The tolerance is smaller than the step between two colors, so pixels of another picture
    // fail.
    const isOwn = (value: number, at: number) => Math.abs(value - [index * 4, 0, 0, 255][at % 4]) < 2;
    expect(data.every(isOwn), `picture ${index}`).toBe(true);
  }
  expect(await sheet.loadTexture(paths[0])).toBe(textures[0]);
  expect(await sheet.loadTexture('data:image/png;base64,AAAA')).toBe(null);
});
