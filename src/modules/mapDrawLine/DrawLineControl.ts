import { BC } from '#core/event/BC';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { SpriteEvent } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { cellAt } from '#rules/hexGrid';
import { BlockSprite } from './BlockSprite';
import type { Grid } from './gridFile';

/** The small cell with the current code is this far to the left of the pointer, and this far above it. */
const CURSOR_GAP = 10;

/** The map's picture with its cells. A drag paints cells, or moves the map while Space is held down. */
export class DrawLineControl {
  private readonly picture = new Image();
  private readonly cellLayer = new Sprite();
  /** The small cell at the pointer. It has the code that a drag paints. */
  private readonly cursor = new BlockSprite().scale(0.4);
  readonly markerLayer = new Sprite();
  private cells: BlockSprite[][] = [];
  private press?: { stageX: number; stageY: number; x: number; y: number };
  private readonly heldKeys = new Set<string>();

  /** All listeners are removed when the screen closes. */
  constructor(
    screen: Sprite,
    private readonly surface: Sprite,
  ) {
    for (const layer of [this.picture, this.cellLayer, this.cursor, this.markerLayer])
      surface.addChild(layer);
    this.cellLayer.mouseEnabled = false;
    this.markerLayer.name = 'markers';
    this.cursor.visible = false;
    BC.addEvent(screen, surface, Events.MOUSE_DOWN, this, this.onDown);
    BC.addEvent(screen, surface, Events.MOUSE_MOVE, this, this.onMove);
    BC.addEvent(screen, surface, Events.MOUSE_UP, this, this.onUp);
    BC.addEvent(screen, surface, Events.MOUSE_OUT, this, this.onUp);
    BC.addEvent(screen, stage, Events.KEY_DOWN, this, ({ key }: KeyboardEvent) => this.heldKeys.add(key));
    BC.addEvent(screen, stage, Events.KEY_UP, this, ({ key }: KeyboardEvent) => this.heldKeys.delete(key));
    timer.frameLoop(1, screen, () => this.moveCursor());
  }

  /** Shows a picture that has already loaded, and takes its size. */
  loadUI(path: string): void {
    this.picture.skin = path;
    this.surface.size(this.picture.width, this.picture.height).pos(0, 0);
    this.cursor.visible = true;
  }

  showBlocks(grid: Grid): void {
    const old = this.cells.flat();
    this.cellLayer.removeChildren();
    for (const cell of old) cell.dispose();
    this.cells = grid.map((codes, row) =>
      codes.map((code, col) => this.cellLayer.addChild(new BlockSprite().setPos(row, col).changeType(code))),
    );
  }

  setDrawType(code: number): void {
    this.cursor.changeType(code);
  }

  resetMap(): void {
    for (const cell of this.cells.flat()) cell.changeType(0);
  }

  getOperateMapGridInfo(): Grid {
    return this.cells.map((row) => row.map((cell) => cell.blockType));
  }

  private onDown({ stageX, stageY }: SpriteEvent): void {
    this.press = { stageX, stageY, x: this.surface.x, y: this.surface.y };
  }

  private onUp(): void {
    this.press = undefined;
  }

  private onMove({ stageX, stageY }: SpriteEvent): void {
    const { press, surface } = this;
    if (!press) return;
    if (this.heldKeys.has(' ')) {
      surface.pos(press.x + stageX - press.stageX, press.y + stageY - press.stageY);
    } else if (!this.heldKeys.has('Control')) {
      const { x, y } = surface.globalToLocal(stageX, stageY);
      const { row, col } = cellAt(x, y);
      this.cells[row]?.[col]?.changeType(this.cursor.blockType);
    }
  }

  private moveCursor(): void {
    const { x, y } = this.surface.globalToLocal(stage.pointer.x, stage.pointer.y);
    this.cursor.pos(x - CURSOR_GAP, y - CURSOR_GAP);
  }
}
