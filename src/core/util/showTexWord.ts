import { getTexture } from '#engine/loader';
import type { Sprite } from '#engine/Sprite';

/** Draws a text with one picture for each character, such as "achievement/7.png". The pictures must be loaded. */
export function showTexWord(
  target: Sprite | null | undefined,
  folder: string,
  text: string,
  spacing = 0,
): void {
  if (!target || !text) return;
  const { graphics } = target;
  graphics.clear();
  let x = 0;
  for (const character of text) {
    const path = `${folder}/${character}.png`;
    const texture = getTexture(path);
    if (!texture) {
      console.error('没有字体资源:', path);
      continue;
    }
    graphics.texture(texture, 0xffffff, x, 0);
    x += texture.width + spacing;
  }
  target.width = x;
}
