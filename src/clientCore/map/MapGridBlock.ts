import { Image } from '#engine/Image';
import { cellCentre } from '#rules/hexGrid';

const SKINS: Record<number, string> = {
  1: 'commonUI/green.png',
  2: 'commonUI/cyan.png',
  3: 'commonUI/blue.png',
};
const REFUSED = 'commonUI/red.png';

/** Coloured cell of the placement grid. The cell is red if the selected item cannot be placed there. */
export class MapGridBlock extends Image {
  row = 0;
  col = 0;
  blockType = 0;

  constructor() {
    super();
    this.anchorX = 0.5;
    this.anchorY = 0.5;
    this.alpha = 0.3;
  }

  setInfo(row: number, col: number, putType: number): void {
    this.row = row;
    this.col = col;
    this.blockType = putType;
    const { x, y } = cellCentre(row, col);
    this.pos(x, y);
  }

  showPutState(canPut: boolean): void {
    this.skin = canPut ? SKINS[this.blockType] : REFUSED;
  }
}
