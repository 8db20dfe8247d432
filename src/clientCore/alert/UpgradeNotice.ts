import { LayerManager } from '#clientCore/frame/LayerManager';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { UpgradeNoticeUI } from '#ui/alert/UpgradeNoticeUI';
import { popInWithMask } from './popIn';

const LEVEL_RISE = 18;

/** Shows an upgrade: the old and the new level, and the attribute that has grown. */
export class UpgradeNotice extends viewOf(UpgradeNoticeUI) {
  override isResult = true;

  /** `strength` is 1, 2 or 3. A higher one shows more stars and a bigger animation. */
  constructor(
    private readonly strength: number,
    [from, to]: readonly [number, number],
    attribute: string,
    value: number,
  ) {
    super();
    this.imgStars.skin = `alert/stars${strength}.png`;
    this.txtFrom.text = `lv${from}`;
    this.txtTo.text = `lv${to}`;
    this.boxAttr.visible = attribute !== '';
    if (!attribute) return;
    this.boxLevel.y -= LEVEL_RISE;
    this.txtAttr.text = attribute;
    this.txtValue.text = value;
  }

  show(): void {
    const { skStrength } = this;
    skStrength.once(Events.COMPLETE, this, () => {
      this.boxDeco.visible = true;
    });
    skStrength.url = 'res/animate/alert/upgrade.sk';
    skStrength.play(`stren${this.strength}`, false);
    popInWithMask(this, LayerManager.alertLayer, this.destroy);
  }
}
