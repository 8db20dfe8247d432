import { getPetAnimate } from '#core/res/pathConfig';
import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { type Follower, PetManager } from './PetManager';

/** The properties of a person that a pet needs to follow them. */
export interface PetOwner {
  readonly uid: number;
  readonly x: number;
  readonly y: number;
  /** 0 is left, 1 is right. */
  readonly direction: number;
}

const SCALE = 0.28;
const BESIDE = 120;
const ABOVE = 60;
/** Share of the remaining distance that a pet moves per frame. */
const STEP = 1 / 30;
const FIDGET_AFTER = 5000;

/** A small pet that flies next to its owner on a map. */
export class Pet extends SkeletonPlayer implements Follower {
  private readonly ownerId: number;
  private isFlying = false;
  private lastFidget = Date.now();

  constructor(
    private readonly owner: PetOwner,
    type: number,
    level: number,
  ) {
    super();
    this.ownerId = owner.uid;
    this.url = getPetAnimate(type, level);
    this.scale(SCALE);
    this.on(Events.STOPPED, this, this.play, ['idle']);
    this.play('idle');
    PetManager.ins.add(this.ownerId, this);
  }

  /** Returns the place of the pet: behind its owner's back, at the height of the head. */
  static placeBeside({ x, y, direction }: Pick<PetOwner, 'x' | 'y' | 'direction'>): { x: number; y: number } {
    return { x: direction === 0 ? x + BESIDE : x - BESIDE, y: y - ABOVE };
  }

  update(): void {
    if (this.container.destroyed) return;
    const place = Pet.placeBeside(this.owner);
    const [dx, dy] = [place.x - this.x, place.y - this.y];
    const isAway = Math.hypot(dx, dy) > 1;
    if (isAway) {
      this.pos(this.x + dx * STEP, this.y + dy * STEP);
      this.scaleX = dx < 0 ? -SCALE : SCALE;
    }
    if (isAway !== this.isFlying) this.play(isAway ? 'fly' : 'idle');
    this.isFlying = isAway;
    if (!isAway) this.fidget();
  }

  override dispose(): void {
    if (!this.container.destroyed) PetManager.ins.remove(this.ownerId);
    super.dispose();
  }

  private fidget(): void {
    if (Date.now() - this.lastFidget < FIDGET_AFTER) return;
    this.lastFidget = Date.now();
    if (Math.random() < 0.5) this.play('idle2', false);
  }
}
