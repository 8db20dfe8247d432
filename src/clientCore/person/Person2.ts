import type { ClothInfo } from '#clientCore/data/ClothInfo';
import type { ClothPartInfo } from '#clientCore/data/ClothPartInfo';
import { SharedSheet } from '#engine/SharedSheet';
import { Person } from './Person';

const CROWD = 'res/dragonBone/crowd.sk';
/** Sharp enough for a map that is brought nearer, and for the small dolls of screens. */
const CLOTHES = new SharedSheet(0.4);
/** What is laid round a portrait stays at home. */
const SCENERY = ['backdrop', 'stage'];

/** An avatar that costs little, for maps and small places. All of them share the sheets they are drawn from. */
export class Person2 extends Person {
  constructor({ sex, curClothes }: { sex: number; curClothes: readonly number[] }, defaultAnimation: string) {
    super(sex);
    this.upByIdArr(curClothes);
    this.playAnimate(defaultAnimation);
  }

  get allWearingIds(): number[] {
    return this.getWearginIds();
  }

  protected override embody(body: string): void {
    this.pictures = CLOTHES;
    this.url = CROWD;
    this.showSkin(body);
  }

  protected override drawPart(part: ClothPartInfo, piece: ClothInfo): void {
    if (!SCENERY.includes(part.slotName)) super.drawPart(part, piece);
  }
}
