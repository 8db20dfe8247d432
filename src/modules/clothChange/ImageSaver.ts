import { LocalInfo } from '#clientCore/data/LocalInfo';
import { Person2 } from '#clientCore/person/Person2';
import { arraysAreEqual } from '#core/util/arraysAreEqual';

const SCALE = 0.25;

/** Keeps a small doll for each saved look while the wardrobe is closed. */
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

  /** Removes the dolls from their cells. Otherwise they would keep the closed screen in memory. */
  takeBack(): void {
    for (const doll of this.dolls.values()) doll.removeSelf();
  }
}
