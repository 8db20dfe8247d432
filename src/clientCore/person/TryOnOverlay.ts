/*
 * Grows a figure from nothing to 0.8 of its size in the middle of the stage, and shrinks it to
 * nothing after a tap. The constructor adds the mask, the figure and the hint; `showPanel` starts
 * the opening, and the closing tween's callback takes the overlay off its parent before it fires
 * the event.
 */
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import type { Person } from './Person';

type Easing = typeof Ease.linearNone;

const DARKNESS = 0.8;
const SCALE = 0.8;
const DURATION = 300;

/** Shows a large figure on a dark background over the whole stage. A tap closes it and fires `CLOSE`. */
export abstract class TryOnOverlay extends Sprite {
  constructor(
    protected readonly person: Person,
    hintSkin: string,
    private readonly ease: { coming: Easing; going: Easing } = {
      coming: Ease.linearNone,
      going: Ease.linearNone,
    },
  ) {
    super();
    DisplayUtil.coverStage(this);
    this.addChild(DisplayUtil.createMask(stage.width, stage.height, DARKNESS));
    person.fitStage = () => void person.pos(stage.width / 2, stage.height / 2);
    this.addChild(person);
    Object.assign(this.addChild(new Image(hintSkin)), { centerX: 0, bottom: 30 });
  }

  showPanel(): void {
    // Listens only once, so a second tap while the figure shrinks cannot restart the closing.
    this.once(Events.CLICK, this, this.hidePanel);
    this.scalePerson(0, SCALE, this.ease.coming);
  }

  private hidePanel(): void {
    this.scalePerson(SCALE, 0, this.ease.going, () => {
      this.removeSelf();
      this.event(Events.CLOSE);
    });
  }

  private scalePerson(from: number, to: number, ease: Easing, done?: () => void): void {
    // A tap can come during the 300 ms of the opening. Without this, two tweens would change the
    // same scale.
    Tween.clearAll(this.person);
    Tween.to<Person>(this.person.scale(from), { scaleX: to, scaleY: to }, DURATION, ease, done);
  }
}
