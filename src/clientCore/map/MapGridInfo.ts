import { groundOf, isArea } from '#rules/mapGround';

/** A cell of the placement grid. */
export class MapGridInfo {
  /** Whether an item covers the cell. */
  occupyState = false;
  /** Whether the cell belongs to an area that is not open yet. */
  lockState: boolean;
  /** Ground type: 0 none, 1 land, 2 water, 3 sky. */
  readonly blockType: number;

  /** `oriData` is 0 for no ground, 1 for open land, or the id of the area that the cell belongs to. */
  constructor(readonly oriData: number) {
    this.lockState = isArea(oriData);
    this.blockType = groundOf(oriData);
  }
}
