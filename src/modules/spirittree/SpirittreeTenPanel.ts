/*
 * Reveals a list of prizes cell by cell, with a short pause after each, and hands the special ones
 * to a callback that presents them alone first. Closing is blocked from the start until the loop
 * ends, whether it finishes or throws.
 */
import { showItem } from '#clientCore/alert/itemViews';
import { viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import { tenPanelUI } from '#ui/spirittree/tenPanelUI';
import { isFairy, isNewClothing, type RewardInfo } from './prizes';

const CELL_MS = 130;

/** The prizes of all crystals, one after another. */
export class SpirittreeTenPanel extends viewOf(tenPanelUI) {
  private readonly cells = this.bindList(this.listReward, {
    render: (cell, { reward, decomp }: RewardInfo) => {
      // A repeat is listed as what it was turned into, with that item's id and number.
      const { id, num } = decomp ?? reward;
      showItem(cell, id, num, { showName: true });
      if (decomp) cell.txtName.text = `分解:${decomp.name}`;
    },
  });

  /** Fairies and new clothes are first shown by `showOne`. */
  async showReward(prizes: RewardInfo[], showOne: (prize: RewardInfo) => Promise<void>): Promise<void> {
    this.allowClosing(false);
    this.cells.array = [];
    try {
      for (const [index, prize] of prizes.entries()) {
        // A rejected `showOne` is swallowed, so one failed card does not keep the remaining prizes
        // from being listed.
        if (isFairy(prize) || isNewClothing(prize)) await this.wait(showOne(prize).catch(() => {}));
        // At index 2 the list holds the first three prizes.
        this.cells.array = prizes.slice(0, index + 1);
        await this.wait(new Promise<void>((resolve) => timer.once(CELL_MS, this, () => resolve())));
      }
    } finally {
      this.allowClosing(true);
    }
  }

  private allowClosing(isAllowed: boolean): void {
    this.sideClose = isAllowed;
    this.txtClose.visible = isAllowed;
  }
}
