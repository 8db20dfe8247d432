import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ignoreDoubleTap } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { PRIZE } from '#rules/prize';
import { OncePanelUI } from '#ui/prize/OncePanelUI';
import { isFairy, type RewardInfo } from './prizes';

const FIGURE_SIZE = { width: 310, height: 465 };
const ITEM_SIZE = { width: 220, height: 220 };

export const cardOf = (type: number) => `unpack/spirittree/${type}.png`;

/**
 * Returns the prize's name as vertical text, with one letter on each line and rotated brackets. The count follows if it
 * is more than 1.
 */
function columnOf({ name, num }: RewardInfo['reward']): string {
  const letters = [...name.replace(/[（(]/g, '︵').replace(/[）)]/g, '︶')];
  return (num > 1 ? [...letters, `x${num}`] : letters).join('\n');
}

/** Card that shows one prize. If the prize is a fairy, an animation plays first. A tap skips the animation. */
export class OneRewardPanel extends viewOf(OncePanelUI) {
  constructor() {
    super();
    // Accept taps on the whole stage. On wide screens, the stage is larger than this panel.
    this.hitArea = { contains: () => true };
    this.onClick(this, this.goOn);
    this.ani1.on(Events.LABEL, this, this.showCard);
    this.ani1.on(Events.COMPLETE, this, this.endEntrance);
  }

  showReward(prize: RewardInfo): void {
    const { godTreeType, reward, decomp } = prize;
    const { width, height } = isFairy(prize) || godTreeType === PRIZE.ROLE ? FIGURE_SIZE : ITEM_SIZE;
    this.imgBg.skin = cardOf(godTreeType);
    // Clear the old picture. Otherwise the previous prize stays visible until the new picture has loaded.
    this.mcItemImg.skin = '';
    this.mcItemImg.size(width, height).skin = ItemsInfo.getItemUIUrl(reward.id);
    this.txtName.text = columnOf(reward);
    this.txtDecomp.text = decomp ? `重复获得分解为${decomp.name} x${decomp.num}` : '';
    this.boxMain.visible = this.imgBgAni.visible = false;
    this.boxKing.visible = isFairy(prize);
    if (isFairy(prize)) this.playEntrance();
    else this.endEntrance();
  }

  protected override closeOver(): void {
    this.stopEntrance();
    this.aniCard.stop();
  }

  private playEntrance(): void {
    this.ani1.play(0, false);
    this.aniKing.play(0, false);
  }

  private stopEntrance(): void {
    this.ani1.stop();
    this.aniKing.stop();
  }

  private showCard(): void {
    if (this.boxMain.visible) return;
    this.boxMain.visible = true;
    this.imgBgAni.visible = this.boxKing.visible;
    this.aniCard.play(0, false);
  }

  private endEntrance(): void {
    this.stopEntrance();
    this.showCard();
    this.boxKing.visible = false;
    guide.reportState('waitShowOneRewardPanel');
  }

  private goOn(): void {
    ignoreDoubleTap();
    if (this.boxKing.visible) {
      this.endEntrance();
      return;
    }
    DialogMgr.ins.close(this, false);
    guide.reportAction('clickCloseOneRewardPanel');
  }
}
