import { showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import type { Item } from '#clientCore/data/rewardsOf';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import { viewOf } from '#core/view/viewOf';
import type { Label } from '#engine/Label';
import type { pb } from '#pb';
import { MailValuePanelUI } from '#ui/mail/panel/MailValuePanelUI';

const CELL_WIDTH = 152;
const MOST_CELLS = 4;
/**
 * The heights of the paper: `short` above an attachment, `long` without one. `aroundText` is the height of its margins.
 */
const PAPER = { short: 270, long: 506, aroundText: 82 };

/** The dialog that shows one mail. */
export class MailValuePanel extends viewOf(MailValuePanelUI) {
  private isGet = false;
  private tellEnd?: (isGet: boolean) => void;

  /**
   * Shows a mail. `canClaim` is false also while the attachment is being claimed. Resolves when the dialog has closed,
   * with true if the player has tapped the button for the attachment.
   */
  show(
    screen: BaseModule,
    { title, content, rewardInfo, getReward }: pb.MailInfo,
    canClaim: boolean,
  ): Promise<boolean> {
    this.tellEnd?.(false);
    this.isGet = false;
    this.txTitle.text = title;
    this.txValue.text = content;
    this.boxReward.visible = rewardInfo.length > 0;
    this.imgPaper.height = rewardInfo.length > 0 ? PAPER.short : PAPER.long;
    this.boxValue.height = this.imgPaper.height - PAPER.aroundText;
    this.boxValue.scrollBar!.value = 0;
    const items = rewardInfo.map(({ itemId, itemCnt }) => ({ id: itemId, cnt: itemCnt }));
    this.showRewards(getReward === 1 ? items : expectedRewards(items));
    this.btnGet.disabled = !canClaim;
    this.btnGet.getChildByName<Label>('caption')!.text = canClaim ? '领取' : '已领取';
    DialogMgr.ins.openOver(screen, this);
    return new Promise((resolve) => {
      this.tellEnd = resolve;
    });
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnGet, this.onGet);
  }

  protected override closeOver(): void {
    this.tellEnd?.(this.isGet);
    this.tellEnd = undefined;
  }

  private showRewards(items: readonly Item[]): void {
    const { list } = this;
    list.width = CELL_WIDTH * Math.min(items.length, MOST_CELLS);
    list.x = (this.width - list.width * list.scaleX) / 2;
    showItems(list, items, { showName: true });
    list.scrollTo(0);
  }

  private onGet(): void {
    this.isGet = true;
    this.hide();
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
