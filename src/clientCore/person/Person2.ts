import { ClothData } from '#clientCore/data/ClothData';
import type { ClothInfo } from '#clientCore/data/ClothInfo';
import type { ClothPartInfo } from '#clientCore/data/ClothPartInfo';
import { SharedSheet } from '#engine/SharedSheet';
import { Person } from './Person';

/** The skeleton of all `Person2` figures. */
export const CROWD = 'res/dragonBone/crowd.sk';
/**
 * Textures of the clothes, at 0.4 of the original size. That is enough for zoomed maps and for small figures on
 * screens.
 */
const CLOTHES = new SharedSheet(0.4);
/** Slots for the scenery of portraits. A `Person2` does not show them. */
const SCENERY = ['backdrop', 'stage'];

/**
 * A figure that takes little memory and time, for maps and small pictures. All `Person2` figures share the same
 * textures.
 */
export class Person2 extends Person {
  constructor({ sex, curClothes }: { sex: number; curClothes: readonly number[] }, defaultAnimation: string) {
    super(sex);
    this.upByIdArr(curClothes);
    this.playAnimate(defaultAnimation);
  }

  /** Starts to load the pictures of clothes as early as those of screens. The clothes of other figures load later. */
  static loadEarly(clothes: readonly number[]): void {
    const parts = clothes.flatMap((id) => ClothData.getCloth(id)?.partArr ?? []);
    for (const part of parts) if (isShown(part)) void CLOTHES.loadTexture(part.path, 1);
  }

  get allWearingIds(): number[] {
    return this.getWearginIds();
  }

  protected override loadBody(body: string): void {
    this.pictures = CLOTHES;
    this.url = CROWD;
    this.showSkin(body);
  }

  protected override drawPart(part: ClothPartInfo, piece: ClothInfo): void {
    if (isShown(part)) super.drawPart(part, piece);
  }
}

const isShown = ({ slotName }: ClothPartInfo) => !SCENERY.includes(slotName);
