import { viewOf } from '#core/view/viewOf';
import { downloads } from '#engine/download';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';

/** How long a player waits before it matters how far it is. */
const PATIENCE = 3000;
const OFTEN = 300;

/** Turns while something loads, and tells how much of it has come if that takes long. */
export class Spinner extends viewOf(LoadingSmallUI) {
  private comeBefore = 0;
  private share = 0;

  constructor() {
    super();
    this.on(Events.DISPLAY, this, () => {
      this.comeBefore = downloads().come;
      this.share = 0;
      timer.once(PATIENCE, this, this.beginToTell);
    });
    this.on(Events.UNDISPLAY, this, () => timer.clearAll(this));
  }

  private beginToTell(): void {
    // Whoever gave it words has said what it is about.
    if (!this.txt.text) timer.loop(OFTEN, this, this.tell);
  }

  /** What is asked for meanwhile only slows the figure down: it never goes back. */
  private tell(): void {
    const { come, awaited } = downloads();
    if (awaited === 0) {
      this.txt.text = '';
      return;
    }
    const fresh = come - this.comeBefore;
    this.comeBefore = come;
    this.share += ((1 - this.share) * fresh) / (fresh + awaited);
    this.txt.text = `已加载 ${Math.floor(this.share * 100)}%`;
  }
}
