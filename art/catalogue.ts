import { clothes } from './people/wardrobe';
import { partPictures } from './skeletons/doll';
import { AVATAR_SCALE } from './skeletons/skeleton';
import type { Drawing } from './svg';
import { allRows } from './tables';

let pieces: Record<string, object> | undefined;

/** All pieces of clothing with their pictures. Each picture has its slot on the avatar, its path and its position. */
export function catalogue() {
  pieces ??= Object.fromEntries(
    allRows('itemCloth').map(({ clothesId: id }) => [id, { id, partArr: partsOf(id) }]),
  );
  return pieces;
}

function partsOf(id: number) {
  return partPictures(clothes(id), AVATAR_SCALE).flatMap(({ name, slots, x, y }) =>
    slots.map((slotName) => ({ slotName, path: `res/cloth/part/${id}/${name}.png`, px: x, py: y })),
  );
}

/** The picture of one part of a piece. */
export function clothesPart(id: number, part: string): Drawing {
  const found = partPictures(clothes(id), AVATAR_SCALE).find(({ name }) => name === part);
  return found?.drawing ?? { width: 1, height: 1, body: '' };
}
