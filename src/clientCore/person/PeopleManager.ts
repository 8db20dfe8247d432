import type { pb } from '#pb';
import { PersonUnit } from './PersonUnit';

/** The people on the current map. */
export class PeopleManager {
  private static _instance?: PeopleManager;
  readonly player = new PersonUnit();

  static getInstance(): PeopleManager {
    PeopleManager._instance ??= new PeopleManager();
    return PeopleManager._instance;
  }

  addMapPeople(_users: readonly pb.UserBase[]): void {}

  removeAllPeople(): void {}
}
