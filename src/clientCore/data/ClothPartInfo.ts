/** The picture of a piece of clothing for one slot of the avatar. */
export interface ClothPart {
  slotName: string;
  path: string;
  px: number;
  py: number;
}

/** A `ClothPart` with a corrected path. */
export class ClothPartInfo implements ClothPart {
  readonly slotName: string;
  readonly path: string;
  readonly px: number;
  readonly py: number;

  constructor({ slotName, path, px, py }: ClothPart) {
    this.slotName = slotName;
    // Some clothes files write the folders of the sleeves in lower case.
    this.path = path.replace('leftsteeve', 'leftSteeve').replace('rightsteeve', 'rightSteeve');
    this.px = px;
    this.py = py;
  }
}
