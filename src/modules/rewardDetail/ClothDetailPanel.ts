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

/** The player's own figure in a suit, over everything else. It tells CLOSE when a tap has sent it away. */
export class ClothDetailPanel extends Sprite {
  private readonly sheet = this.addChild(DisplayUtil.createMask(stage.width, stage.height, DARKNESS));
  private readonly person = this.addChild(new Person(LocalInfo.sex, LocalInfo.getFaceIdArr()));
  private readonly imgInfo = this.addChild(new Image('rewardDetail/buyInfo.png'));

  constructor() {
    super();
    this.size(stage.width, stage.height);
    this.person.pos(stage.width / 2, stage.height / 2);
    Object.assign(this.imgInfo, { centerX: 450, bottom: 30 });
    Object.assign(this.addChild(new Image('rewardDetail/clickAnyWhere.png')), { centerX: 0, bottom: 30 });
  }

  showCloth(suitId: number, showsBuyHint: boolean): void {
    this.person.replaceByIdArr(SuitsInfo.getSuitInfo(suitId).clothes ?? []);
    this.imgInfo.visible = showsBuyHint;
  }

  showPanel(): void {
    DisplayUtil.coverPage(this.sheet);
    LayerManager.upMainLayer.addChild(this);
    this.once(Events.CLICK, this, this.hidePanel);
    this.scalePerson(0, SCALE, Ease.backOut);
  }

  private hidePanel(): void {
    this.scalePerson(SCALE, 0, Ease.strongOut, () => {
      this.removeSelf();
      this.event(Events.CLOSE);
    });
  }

  private scalePerson(from: number, to: number, ease: typeof Ease.backOut, done?: () => void): void {
    Tween.clearAll(this.person);
    Tween.to<Person>(this.person.scale(from), { scaleX: to, scaleY: to }, DURATION, ease, done);
  }
}
