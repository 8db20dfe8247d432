import { LocalInfo } from '#clientCore/data/LocalInfo';
import { Person2 } from '#clientCore/person/Person2';
import { arraysAreEqual } from '#core/util/arraysAreEqual';

const SCALE = 0.25;

/** Keeps a small doll for each saved look, from one opening of the wardrobe to the next. */
export class ImageSaver {
  static readonly instance = new ImageSaver();
  private readonly dolls = new Map<number, Person2>();

  getImage(posId: number): Person2 | null {
    return this.dolls.get(posId) ?? null;
  }

  setImage(posId: number, clothes: readonly number[]): void {
    const before = this.dolls.get(posId);
    if (before && arraysAreEqual(before.allWearingIds, clothes)) return;
    before?.destroy();
    this.dolls.set(posId, new Person2({ sex: LocalInfo.sex, curClothes: clothes }, 'static').scale(SCALE));
  }

  /** A doll that stayed in its cell would keep the closed screen alive. */
  takeBack(): void {
    for (const doll of this.dolls.values()) doll.removeSelf();
  }
}
