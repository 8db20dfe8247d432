import { grow, shrink } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { HistoryRenderUI } from '#ui/animateMovie/comp/HistoryRenderUI';
import { StoryHistoryPanelUI } from '#ui/animateMovie/panel/StoryHistoryPanelUI';
import type { LogEntry } from './StoryScript';

const EntryView = viewOf(HistoryRenderUI);

const GAP = 10;
/** Where the thumb begins, and how far it can go. */
const TRACK = { top: 75, length: 457 };

/** Lets the player read again what has been said in a story. */
export class AnimateStoryPanel extends viewOf(StoryHistoryPanelUI) {
  constructor() {
    super();
    this.isDialog = true;
    this.anchorX = this.anchorY = 0.5;
    this.btnClose.on(Events.CLICK, this, this.onClose);
    this.box.vScrollBar!.on(Events.CHANGE, this, this.onScrollChange);
  }

  override fitStage(): void {
    this.pos(stage.width / 2, stage.height / 2);
  }

  show(arr: readonly LogEntry[]): void {
    this.fill(arr);
    grow(this, 0, 1);
  }

  protected onClose(): void {
    shrink(this, 1, () => this.destroy());
  }

  protected fill(entries: readonly LogEntry[]): void {
    for (const old of [...this.box.content.children]) old.dispose();
    let y = 0;
    for (const { name, content } of entries) {
      const entry = this.box.addChild(new EntryView());
      entry.txtTitle.text = name;
      entry.txtContent.text = content;
      // What nobody says begins where a name would stand.
      if (!name) entry.txtContent.y = entry.txtTitle.y;
      entry.y = y;
      y += entry.txtContent.y + entry.txtContent.height + GAP;
    }
    this.box.vScrollBar!.value = 0;
    this.onScrollChange();
  }

  private onScrollChange(): void {
    const { value, max } = this.box.vScrollBar!;
    const share = max > 0 ? Math.min(Math.max(value / max, 0), 1) : 0;
    this.imgScroll.y = TRACK.top + TRACK.length * share;
  }
}
