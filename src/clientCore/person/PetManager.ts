import { HashMap } from '#core/util/HashMap';

/** What follows a person and is moved on with every frame. */
export interface Follower {
  update(): void;
}

/** The pets that fly beside people now, by their owners' ids. */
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
