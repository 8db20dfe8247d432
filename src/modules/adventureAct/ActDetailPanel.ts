/*
 * Lists a trial's stages with the attempts left and passes the chosen stage on to `enterByPanel`.
 * `AdventureActModule` calls `show` before it opens the dialog, and `showCounts` alone after a
 * refresh.
 */
import { AdventureActManager } from '#clientCore/adventure/AdventureActManager';
import type { ChapterInfo } from '#clientCore/adventure/ChapterInfo';
import { CountBox } from '#clientCore/adventure/CountBox';
import { enterByPanel } from '#clientCore/adventure/enterByPanel';
import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { StageListPanel } from '#clientCore/adventure/StageListPanel';

/** The stages of a trial, and the attempts left today, which all trials share. */
export class ActDetailPanel extends StageListPanel {
  private readonly trials = AdventureActManager.instance;
  private readonly counts = new CountBox(this, {
    counts: () => this.trials.getCntInfo(),
    buy: () => this.trials.buyTimes(),
  });

  /**
   * The panel is reused for every trial, so the attempts are drawn anew each time.
   */
  override show(chapter: ChapterInfo): void {
    super.show(chapter);
    this.showCounts();
  }

  showCounts(): void {
    this.counts.updateView();
  }

  protected override choose(stage: StageInfo): Promise<void> {
    return enterByPanel(this, stage, () => this.trials.gotoStage(stage));
  }
}
