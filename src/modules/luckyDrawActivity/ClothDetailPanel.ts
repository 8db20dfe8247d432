import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { Person } from '#clientCore/person/Person';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';

const DARKNESS = 0.8;
const SCALE = 0.8;
const DURATION = 300;

/** A figure that tries on the showcase's suits, one over the other. Any tap sends it away. */
export class ClothDetailPanel extends Sprite {
  private readonly person = new Person(LocalInfo.sex);

  constructor() {
    super();
    this.size(stage.width, stage.height).x = -LayerManager.OFFSET;
    this.addChild(DisplayUtil.createMask(stage.width, stage.height, DARKNESS));
    this.addChild(this.person).pos(stage.width / 2, stage.height / 2);
    Object.assign(this.addChild(new Image('luckyDrawActivity/clickAnyWhere.png')), {
      centerX: 0,
      bottom: 30,
    });
  }

  showCloth(suitId: number): void {
    this.person.upByIdArr(SuitsInfo.getSuitInfo(suitId).clothes ?? []);
  }

  showPanel(): void {
    this.once(Events.CLICK, this, this.hidePanel);
    this.scalePerson(0, SCALE);
  }

  private hidePanel(): void {
    this.scalePerson(SCALE, 0, () => this.removeSelf());
  }

  private scalePerson(from: number, to: number, done?: () => void): void {
    Tween.clearAll(this.person);
    Tween.to<Person>(this.person.scale(from), { scaleX: to, scaleY: to }, DURATION, Ease.linearNone, done);
  }
}
