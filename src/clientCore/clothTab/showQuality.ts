import type { Image } from '#engine/Image';
import type { List } from '#engine/List';

/** Shows the quality of a piece of clothing or a suit: the colour of its halo, and one mark for each grade. */
export function showQuality(halo: Image, marks: List<Image>, quality: number): void {
  halo.skin = `clothTab/halo_${Math.max(1, quality)}.png`;
  marks.array = Array.from({ length: quality }, (_, grade) => grade);
}
