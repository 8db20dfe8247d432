import { ExtArrName } from './attributes';

/** An attribute that blessing raises. */
export class RoleExtAttr {
  readonly name: string;
  value = 0;

  /** The caps of the present bless stage and of the one before. */
  constructor(
    readonly id: number,
    readonly limit = 0,
    readonly lastLimit = 0,
  ) {
    this.name = ExtArrName[id];
  }
}
