/** A piece's picture for one slot of the avatar. */
export interface ClothPart {
  slotName: string;
  path: string;
  px: number;
  py: number;
}

/** One drawn part of a piece of clothing. */
export class ClothPartInfo implements ClothPart {
  readonly slotName: string;
  readonly path: string;
  readonly px: number;
  readonly py: number;

  constructor({ slotName, path, px, py }: ClothPart) {
    this.slotName = slotName;
    // Some listings spell the folders of the sleeves in small letters.
    this.path = path.replace('leftsteeve', 'leftSteeve').replace('rightsteeve', 'rightSteeve');
    this.px = px;
    this.py = py;
  }
}
