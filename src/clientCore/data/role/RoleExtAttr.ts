import { ExtArrName } from './attributes';

/** An attribute that can be raised by blessings. */
export class RoleExtAttr {
  readonly name: string;
  value = 0;

  /** `limit` is the highest value in the current bless stage, `lastLimit` the one in the stage before. */
  constructor(
    readonly id: number,
    readonly limit = 0,
    readonly lastLimit = 0,
  ) {
    this.name = ExtArrName[id];
  }
}
