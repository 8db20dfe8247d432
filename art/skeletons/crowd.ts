import type { PictureData } from '../../src/engine/skeleton/SkeletonData';
import { body, type Sex } from '../people/person';
import type { Parts } from '../people/slots';
import { clothes, KIND } from '../people/wardrobe';
import { oval } from '../svg';
import { allRows, type ClothesRow } from '../tables';
import { PEOPLE_CLIPS } from './clips';
import { CENTRE, doll, partPictures } from './doll';
import type { Puppet } from './Puppet';

/** What is laid round a portrait stays at home. */
const SCENERY = [KIND.backdrop, KIND.stage];

const standing = (sex: Sex): Parts => ({ ...body(sex), shadow: oval(200, 548, 74, 15, '#6B4432', 0.22) });

/**
 * The avatar small, for maps: both bodies and every piece of clothing lie on one sheet, so that a whole crowd is drawn
 * at once. Each body is a skin, and so is each piece, by its id. The figure is as large as the one of `scale`, and its
 * pictures are `sharpness` times as fine.
 */
export function crowd(folder: string, scale: number, sharpness: number): Puppet {
  const puppet = doll(folder, {}, PEOPLE_CLIPS, scale, CENTRE);
  const add = (skin: string, parts: Parts) => {
    const shown: Record<string, PictureData> = {};
    for (const { name, drawing, x, y, slots } of partPictures(parts, scale * sharpness)) {
      const path = `${folder}/${skin}/${name}.png`;
      const [left, top, width, height] = [x, y, drawing.width, drawing.height].map(
        (size) => size / sharpness,
      );
      puppet.pictures[path] = drawing;
      for (const slot of slots) shown[slot] = { path, x: left, y: top, width, height };
    }
    puppet.skins[skin] = shown;
  };
  add('woman', standing('female'));
  add('man', standing('male'));
  for (const { clothesId, kind } of allRows<ClothesRow>('itemCloth'))
    if (!SCENERY.includes(kind)) add(String(clothesId), clothes(clothesId));
  return puppet;
}
