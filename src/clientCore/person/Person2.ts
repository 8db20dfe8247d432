import type { ClothInfo } from '#clientCore/data/ClothInfo';
import type { ClothPartInfo } from '#clientCore/data/ClothPartInfo';
import { Person } from './Person';

const CROWD = 'res/dragonBone/crowd.sk';

/** An avatar that costs little, for maps and small places. All of them are drawn from one sheet. */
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
    this.url = CROWD;
    this.showSkin(body);
  }

  protected override drawPart({ slotName }: ClothPartInfo, { id }: ClothInfo): void {
    this.borrowPicture(slotName, String(id));
  }
}
