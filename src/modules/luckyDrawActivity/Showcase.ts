import { LayerManager } from '#clientCore/frame/LayerManager';
import { followPointer } from '#core/component/followPointer';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';

const SLIDE_MS = 500;
const TICKS_A_PAGE = 8;
const SWIPE = 200;

/** The direction in which the pages move. */
type Side = 'left' | 'right';

/**
 * Returns the x at which a page is just outside the stage. The page's first child, its picture, begins to the left of
 * the page's origin.
 */
function offStageX(side: Side, page: Sprite): number {
  const edge = side === 'left' ? -page.width : stage.width;
  return edge - page.children[0].x - LayerManager.OFFSET;
}

/**
 * Two pages, of which one is visible. They change places every few seconds, when the player taps an arrow, and when the
 * player swipes.
 */
export class Showcase {
  private ticks = 0;

  constructor(
    private shown: Sprite,
    private hidden: Sprite,
  ) {}

  private get isMoving(): boolean {
    return Tween.isMoving(this.shown);
  }

  /**
   * Called every second. Shows the other page when the current one has been visible long enough, but skips that change
   * if `hasToRest` is true at that moment.
   */
  tick(hasToRest: boolean): void {
    this.ticks = (this.ticks + 1) % TICKS_A_PAGE;
    if (this.ticks === 0 && !hasToRest) this.slide('left');
  }

  slide(side: Side): void {
    if (this.isMoving) return;
    const { shown: going, hidden: coming } = this;
    [this.shown, this.hidden] = [coming, going];
    this.ticks = 0;
    coming.x = offStageX(side === 'left' ? 'right' : 'left', coming);
    coming.visible = true;
    Tween.to(going, { x: offStageX(side, going) }, SLIDE_MS, Ease.linearNone, () => (going.visible = false));
    Tween.to(coming, { x: 0 }, SLIDE_MS);
  }

  /** Changes the page when the finger has moved far enough to the side, but only once for each press. */
  watchSwipe(owner: object, press: SpriteEvent): void {
    let hasSwiped = false;
    followPointer(owner, press, () => ({
      move: ({ stageX, stageY }) => {
        const [dx, dy] = [stageX - press.stageX, stageY - press.stageY];
        if (hasSwiped || this.isMoving || Math.abs(dx) <= Math.max(SWIPE, Math.abs(dy))) return;
        hasSwiped = true;
        this.slide(dx > 0 ? 'right' : 'left');
      },
      end: () => {},
    }));
  }
}
