import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { seated } from '#rules/lineup';
import { RoleFigure } from './RoleFigure';

const SCALE = 0.9;
/** Where a lifted figure hangs from the pointer. */
const LIFT = { x: 5, y: -5 };

/** The figures on six seats, which face the enemy as they do in battle. */
export class SeatFigures {
  private readonly figures = new Map<number, RoleFigure>();

  constructor(
    private readonly layer: Sprite,
    private readonly seats: readonly Sprite[],
    /** How far below a seat's middle the feet stand. */
    private readonly below: number,
  ) {}

  /** Puts each role on its seat, the lower ones in front, and sends all others away. */
  show(roles: readonly number[]): void {
    for (const [role, figure] of this.figures) {
      if (roles.includes(role)) continue;
      figure.dispose();
      this.figures.delete(role);
    }
    const standing = seated(roles).map((role) => {
      const { x, y, width, height } = this.seats[roles.indexOf(role)];
      const figure = this.figures.get(role) ?? new RoleFigure(role).scale(-SCALE, SCALE);
      this.figures.set(role, figure);
      return figure.pos(x + width / 2, y + height / 2 + this.below);
    });
    for (const figure of standing.sort((one, other) => one.y - other.y)) this.layer.addChild(figure);
  }

  /** Holds a role's figure at the pointer, in front of all others, until the seats are shown again. */
  lift(role: number, { stageX, stageY }: SpriteEvent): void {
    const { x, y } = this.layer.globalToLocal(stageX, stageY);
    this.layer.addChild(this.figures.get(role)!).pos(x + LIFT.x, y + LIFT.y);
  }

  clear(): void {
    this.show([]);
  }
}
