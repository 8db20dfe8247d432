import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { seated } from '#rules/formation';
import { RoleFigure } from './RoleFigure';

const SCALE = 0.9;
/** Offset of a dragged figure from the pointer. */
const DRAG_OFFSET = { x: 5, y: -5 };
/** Area that a figure covers, measured from its feet. */
const BODY = { halfWidth: 40, height: 160 };

/** The figures on the six battle seats. They face the enemy, as in battle. */
export class SeatFigures {
  private readonly figures = new Map<number, RoleFigure>();

  constructor(
    private readonly layer: Sprite,
    private readonly seats: readonly Sprite[],
    /** Distance from the middle of a seat down to the figure's feet. */
    private readonly below: number,
  ) {}

  /** Puts each role on its seat, and removes all other figures. Figures further down cover those above. */
  show(roles: readonly number[]): void {
    for (const [role, figure] of this.figures) {
      if (roles.includes(role)) continue;
      figure.dispose();
      this.figures.delete(role);
    }
    const standing = seated(roles).map((role) => {
      const { x, y } = this.feetOn(roles.indexOf(role));
      const figure = this.figures.get(role) ?? new RoleFigure(role).scale(-SCALE, SCALE);
      this.figures.set(role, figure);
      return figure.pos(x, y);
    });
    for (const figure of standing.sort((one, other) => one.y - other.y)) this.layer.addChild(figure);
  }

  /** Returns the seat whose figure is under the pointer, or -1. If figures overlap, the front one counts. */
  seatUnder(roles: readonly number[], { stageX, stageY }: SpriteEvent): number {
    const pointer = this.layer.globalToLocal(stageX, stageY);
    const covering = seated(roles)
      .map((role) => roles.indexOf(role))
      .filter((seat) => {
        const { x, y } = this.feetOn(seat);
        return Math.abs(pointer.x - x) < BODY.halfWidth && pointer.y < y && pointer.y > y - BODY.height;
      });
    return covering.sort((one, other) => this.feetOn(one).y - this.feetOn(other).y).at(-1) ?? -1;
  }

  /** Moves a figure to the pointer during a drag, in front of all others. `show` puts it back on a seat. */
  moveToPointer(role: number, { stageX, stageY }: SpriteEvent): void {
    const { x, y } = this.layer.globalToLocal(stageX, stageY);
    this.layer.addChild(this.figures.get(role)!).pos(x + DRAG_OFFSET.x, y + DRAG_OFFSET.y);
  }

  clear(): void {
    this.show([]);
  }

  private feetOn(seat: number): { x: number; y: number } {
    const { x, y, width, height } = this.seats[seat];
    return { x: x + width / 2, y: y + height / 2 + this.below };
  }
}
