import { showItem } from '#clientCore/alert/itemViews';
import { ToolTip } from '#clientCore/alert/ToolTip';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import type { Timeline } from '#engine/Timeline';
import { TenItemRenderUI } from '#ui/prize/TenItemRenderUI';
import { TenPanelUI } from '#ui/prize/TenPanelUI';
import { isFairy, isNewClothing, type RewardInfo } from './prizes';

const Cell = viewOf(TenItemRenderUI);

const COLUMNS = 5;
const STEP = { x: 170, y: 125 };
const CELL_SIDE = 120;
const ICON_SCALE = { role: 0.7, other: 0.8 };

/** Plays a timeline from its start. Resolves when the timeline fires `event`. */
function playUntil(timeline: Timeline, event: string): Promise<void> {
  timeline.play(0, false);
  return new Promise((resolve) => timeline.once(event, timeline, () => resolve()));
}

/** Grid with the prizes of several draws, which appear one after another. */
export class TenRewardPanel extends viewOf(TenPanelUI) {
  private cells: ViewOf<typeof TenItemRenderUI>[] = [];

  /**
   * Shows the prizes one by one. If the next prize is a fairy or new clothing, first calls `showOne` and waits for it.
   * Stops when the panel closes.
   */
  async showReward(
    prizes: readonly RewardInfo[],
    showOne: (prize: RewardInfo) => Promise<void>,
  ): Promise<void> {
    this.allowClosing(false);
    try {
      await this.unroll(prizes.length);
      for (const prize of prizes) {
        if (isFairy(prize) || isNewClothing(prize)) {
          ToolTip.hideTips();
          await this.wait(showOne(prize).catch(console.error));
        }
        // Wait only until the timeline reaches its label. The next cell starts then, before the animation of this one
        // has ended.
        await this.wait(playUntil(this.addCell(prize).ani1, Events.LABEL));
      }
    } finally {
      this.allowClosing(true);
    }
  }

  override fitStage(): void {
    this.imgBg.width = stage.width;
  }

  protected override closeOver(): void {
    for (const cell of this.cells) {
      cell.ani1.stop();
      cell.dispose();
    }
    this.cells = [];
  }

  private async unroll(count: number): Promise<void> {
    const [columns, rows] = [Math.min(count, COLUMNS), Math.ceil(count / COLUMNS)];
    this.boxCon.size((columns - 1) * STEP.x + CELL_SIDE, rows * STEP.y);
    this.aniWind.visible = this.zi.visible = false;
    await this.wait(playUntil(this.ani1, Events.COMPLETE));
    for (const each of [this.aniWind, this.zi]) {
      each.visible = true;
      each.play(0, false);
    }
  }

  private addCell({ reward, decomp }: RewardInfo): ViewOf<typeof TenItemRenderUI> {
    const index = this.cells.length;
    const cell = new Cell().pos((index % COLUMNS) * STEP.x, Math.floor(index / COLUMNS) * STEP.y);
    const { mcReward } = cell;
    const { id, num } = decomp ?? reward;
    showItem(mcReward, id, num, { showName: true, isExchanged: decomp !== undefined });
    mcReward.ico.scale(xls.get('characterId').has(id) ? ICON_SCALE.role : ICON_SCALE.other);
    mcReward.txtName.color = '#ffffff';
    cell.name = `cell${index}`;
    this.cells.push(cell);
    return this.boxCon.addChild(cell);
  }

  private allowClosing(isAllowed: boolean): void {
    this.sideClose = this.imgClose.visible = isAllowed;
  }
}
