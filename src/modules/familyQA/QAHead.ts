import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { SIDE, sideOf } from '#rules/familyActivity';
import { QAHeadUI } from '#ui/familyQA/QAHeadUI';

const GLIDE = 400;
/** How much of the field's width each side takes. */
const SIDE_SHARE = 0.4;
/** The number of random places to compare. The head takes the one with the most room. */
const TRIES = 12;

const upTo = (most: number) => Math.floor(Math.random() * (most + 1));

/** A player on the quiz field. The server knows only the side; each client chooses the place on it. */
export class QAHead extends viewOf(QAHeadUI) {
  readonly uid: number;
  side: number;
  /** The head's place, or the place that it is moving to. */
  private spot = { x: 0, y: 0 };

  constructor(
    { user, answer }: pb.UserAnswer,
    private readonly field: Sprite,
  ) {
    super();
    const { userid, nick, headImage, headFrame } = user!;
    const isOwn = userid === LocalInfo.uid;
    this.uid = userid;
    this.name = String(userid);
    this.side = sideOf(answer);
    this.txtName.text = nick;
    this.imgHead.skin = ItemsInfo.getItemIconUrl(headImage);
    if (headFrame) this.imgFrame.skin = ItemsInfo.getItemIconUrl(headFrame);
    this.imgCircle.visible = this.imgArrow.visible = isOwn;
    if (isOwn) this.ani1.play(0, true);
    this.spot = this.findPlace();
    field.addChild(this).pos(this.spot.x, this.spot.y);
  }

  moveTo(answer: number): void {
    if (sideOf(answer) === this.side) return;
    this.side = sideOf(answer);
    this.spot = this.findPlace();
    Tween.clearAll(this);
    Tween.to<Sprite>(this, this.spot, GLIDE, Ease.sineInOut);
  }

  resetToTop(): void {
    this.field.addChild(this);
  }

  private findPlace(): { x: number; y: number } {
    const { width, height, children } = this.field;
    const span = Math.round(width * SIDE_SHARE);
    const left = this.side === SIDE.LEFT ? 0 : width - span;
    const taken = children.flatMap((other) =>
      other instanceof QAHead && other !== this ? [other.spot] : [],
    );
    const roomAt = ({ x, y }: { x: number; y: number }) =>
      Math.min(width, ...taken.map((other) => Math.hypot(other.x - x, other.y - y)));
    const places = Array.from({ length: TRIES }, () => ({ x: left + upTo(span), y: upTo(height) }));
    return places.reduce((best, place) => (roomAt(place) > roomAt(best) ? place : best));
  }
}
