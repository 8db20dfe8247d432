import { groundOf, isArea } from '#rules/mapGround';

/** A cell of the placement grid. */
export class MapGridInfo {
  /** Something stands on it. */
  occupyState = false;
  /** It lies in an area that is not opened yet. */
  lockState: boolean;
  /** 0 none, 1 land, 2 water, 3 sky */
  readonly blockType: number;

  /** The code is 0 for no ground, 1 for open ground, or the id of the area that the cell belongs to. */
  constructor(readonly oriData: number) {
    this.lockState = isArea(oriData);
    this.blockType = groundOf(oriData);
  }
}
