/*
 * Shows a figure with the player's sex and face, dressed in a chosen suit. `showCloth` sets the
 * clothes and the hint, and `showPanel` then puts the panel on the upper layer. An instance can
 * take another suit later, as both the clothes and the hint are set on each call.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { Person } from '#clientCore/person/Person';
import { TryOnOverlay } from '#clientCore/person/TryOnOverlay';
import { Image } from '#engine/Image';
import { Ease } from '#engine/Tween';

/** The player's own figure in a suit, over everything else. */
export class ClothDetailPanel extends TryOnOverlay {
  private readonly imgInfo = this.addChild(new Image('rewardDetail/buyInfo.png'));

  constructor() {
    super(new Person(LocalInfo.sex, LocalInfo.getFaceIdArr()), 'rewardDetail/clickAnyWhere.png', {
      coming: Ease.backOut,
      going: Ease.strongOut,
    });
    Object.assign(this.imgInfo, { centerX: 450, bottom: 30 });
  }

  showCloth(suitId: number, showsBuyHint: boolean): void {
    this.person.replaceByIdArr(SuitsInfo.getSuitInfo(suitId).clothes ?? []);
    this.imgInfo.visible = showsBuyHint;
  }

  override showPanel(): void {
    LayerManager.upMainLayer.addChild(this);
    super.showPanel();
  }
}
