import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { CELL_HEIGHT, CELL_WIDTH, cellCentre } from '#rules/hexGrid';

const CODES_OF_A_KIND = 100;
/** The pictures of the cells for ground, water and air, by the hundreds digit of a cell's code. */
const COLOURS: Record<number, string | undefined> = {
  1: 'commonUI/green.png',
  2: 'commonUI/cyan.png',
  3: 'commonUI/blue.png',
};

const skinOf = (code: number) =>
  code <= CODES_OF_A_KIND ? 'commonUI/gray.png' : (COLOURS[Math.floor(code / CODES_OF_A_KIND)] ?? '');

/** A cell of the grid, with the colour and the number of its code. */
export class BlockSprite extends Image {
  blockType = 0;
  private readonly number = this.addChild(new Label('0'));

  constructor() {
    super(skinOf(0));
    this.size(CELL_WIDTH, CELL_HEIGHT);
    this.anchorX = this.anchorY = 0.5;
    this.alpha = 0.6;
    this.mouseEnabled = false;
    Object.assign(this.number, { fontSize: 20, color: '#ff0000', align: 'center', valign: 'middle' });
    this.number.size(CELL_WIDTH, CELL_HEIGHT);
  }

  changeType(code: number): this {
    if (code === this.blockType) return this;
    this.blockType = code;
    this.skin = skinOf(code);
    this.number.text = String(code);
    return this;
  }

  setPos(row: number, col: number): this {
    const { x, y } = cellCentre(row, col);
    return this.pos(x, y);
  }
}
