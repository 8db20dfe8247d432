import { grow, shrink } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { HistoryRenderUI } from '#ui/animateMovie/comp/HistoryRenderUI';
import { StoryHistoryPanelUI } from '#ui/animateMovie/panel/StoryHistoryPanelUI';
import type { LogEntry } from './StoryScript';

const EntryView = viewOf(HistoryRenderUI);

const GAP = 10;
/** Range in which the scroll bar's thumb moves, in pixels. `top` is its y position at the start of the log. */
const TRACK = { top: 75, length: 457 };

/** Log of the current story, where the player can read its texts again. */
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
      // A text without a speaker starts at the place of the name.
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
