/*
 * Presents a single prize and resolves a promise once the dialog emits its close event. Fairy
 * prizes start with an animation while the card is hidden; others show the card at once. The
 * visibility of `boxMain` tells the two phases apart: a tap while it is hidden brings the card
 * forward, and a later tap closes the panel.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { oncePanelUI } from '#ui/spirittree/oncePanelUI';
import { isFairy, type RewardInfo } from './prizes';

const ENTRANCE_MS = 4000;

/** The card of one prize. A fairy has an entrance first, which a tap skips. */
export class SpirittreeOncePanel extends viewOf(oncePanelUI) {
  override addEventListeners(): void {
    this.onClick(this, this.goOn);
  }

  /** Settles when the panel has closed. */
  showReward(prize: RewardInfo): Promise<void> {
    const { reward, decomp } = prize;
    // The name runs downwards, one character per line, so brackets are swapped for their vertical
    // forms. `A(B)` with a num of 3 gives the lines A, ︵, B, ︶, x3.
    const letters = [...reward.name.replace(/[（(]/g, '︵').replace(/[）)]/g, '︶')];
    this.txtName.text = [...letters, ...(reward.num > 1 ? [`x${reward.num}`] : [])].join('\n');
    this.mcItemImg.skin = reward.iconUrl;
    this.txtDecomp.text = decomp ? `重复获得分解为${decomp.name} x${decomp.num}` : '';
    if (isFairy(prize)) this.playEntrance();
    else this.showCard();
    return new Promise((resolve) => this.once(Events.CLOSE, this, () => resolve()));
  }

  private playEntrance(): void {
    this.boxMain.visible = false;
    this.aniKing.visible = true;
    this.aniKing.play(0, false);
    timer.once(ENTRANCE_MS, this, this.showCard);
  }

  private showCard(): void {
    // A tap can get here before the timer does. Without the clear, the timer would run this again
    // and report the guide step twice.
    timer.clear(this, this.showCard);
    this.aniKing.visible = false;
    this.boxMain.visible = true;
    guide.reached('waitShowOneRewardPanel');
  }

  private goOn(): void {
    if (!this.boxMain.visible) {
      this.showCard();
      return;
    }
    DialogMgr.ins.close(this, false);
    guide.did('clickCloseOneRewardPanel');
  }
}
