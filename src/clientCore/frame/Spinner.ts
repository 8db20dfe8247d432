import { viewOf } from '#core/view/viewOf';
import { downloads } from '#engine/download';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';

/** Milliseconds after which the progress appears. */
const PATIENCE = 3000;
const OFTEN = 300;

/** Rotating sign that something loads. If that takes long, it also shows the progress. */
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
    // A spinner with a text of its own does not show the progress.
    if (!this.txt.text) timer.loop(OFTEN, this, this.tell);
  }

  /** Updates the percentage. Files that are requested meanwhile slow it down, but it never falls. */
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
