import type { PictureData } from '#engine/skeleton/SkeletonData';
import { LIDS } from '../people/face';
import { body, type Sex } from '../people/person';
import { oval } from '../svg';
import { PEOPLE_CLIPS } from './clips';
import { CENTRE, doll, partPictures } from './doll';
import type { SkeletonDrawing } from './SkeletonDrawing';

const SKINS: Record<string, Sex> = { woman: 'female', man: 'male' };
const SHADOW = oval(200, 548, 74, 15, '#6B4432', 0.22);

/**
 * The small avatar for maps. Both sexes are skins of one skeleton, with a common sheet. `scale` is the size of the
 * figure, and `sharpness` multiplies the resolution of its pictures.
 */
export function crowd(folder: string, scale: number, sharpness: number): SkeletonDrawing {
  const puppet = doll(folder, {}, PEOPLE_CLIPS, scale, CENTRE);
  for (const [skin, sex] of Object.entries(SKINS)) {
    const shown: Record<string, PictureData> = {};
    for (const { name, drawing, x, y, slots } of partPictures(
      { ...body(sex), lids: LIDS, shadow: SHADOW },
      scale * sharpness,
    )) {
      const path = `${folder}/${skin}/${name}.png`;
      const [left, top, width, height] = [x, y, drawing.width, drawing.height].map(
        (size) => size / sharpness,
      );
      puppet.pictures[path] = drawing;
      for (const slot of slots) shown[slot] = { path, x: left, y: top, width, height };
    }
    puppet.skins[skin] = shown;
  }
  return puppet;
}
