import { HashMap } from '#core/util/HashMap';

/** Something that follows a person and moves every frame. */
export interface Follower {
  update(): void;
}

/** All pets on the current map, by the id of their owner. */
export class PetManager {
  static readonly ins = new PetManager();
  private readonly petMap = new HashMap<Follower>();

  add(ownerId: number | string, pet: Follower): void {
    this.petMap.add(ownerId, pet);
  }

  remove(ownerId: number | string): void {
    this.petMap.remove(ownerId);
  }

  update(): void {
    for (const pet of this.petMap.getValues()) pet.update();
  }
}
