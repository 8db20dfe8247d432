import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { AnimateStoryPanel as StoryPanel } from '#clientCore/story/AnimateStoryPanel';
import type { LogEntry } from '#clientCore/story/StoryScript';

/** A dialog that lists the lines of the story so far. */
export class AnimateStoryPanel extends StoryPanel {
  override show(entries: readonly LogEntry[]): void {
    this.fill(entries);
    void DialogMgr.ins.open(this);
  }

  protected override onClose(): void {
    DialogMgr.ins.close(this);
  }
}
