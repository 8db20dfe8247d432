import { viewOf } from '#core/view/viewOf';
import { downloads } from '#engine/download';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';

/** Milliseconds after which the spinner also shows the progress. */
const PROGRESS_DELAY = 3000;
const PROGRESS_INTERVAL = 300;

/** Rotating icon that shows that something is loading. After `PROGRESS_DELAY`, also shows the progress in percent. */
export class Spinner extends viewOf(LoadingSmallUI) {
  private loadedBefore = 0;
  private share = 0;

  constructor() {
    super();
    this.on(Events.DISPLAY, this, () => {
      this.loadedBefore = downloads().finished;
      this.share = 0;
      timer.once(PROGRESS_DELAY, this, this.startProgress);
    });
    this.on(Events.UNDISPLAY, this, () => timer.clearAll(this));
  }

  private startProgress(): void {
    // A spinner with a text of its own does not show the progress.
    if (!this.txt.text) timer.loop(PROGRESS_INTERVAL, this, this.showProgress);
  }

  /**
   * Updates the percentage. If more files are requested in the meantime, the percentage rises more slowly, but never
   * falls.
   */
  private showProgress(): void {
    const { finished, pending } = downloads();
    if (pending === 0) {
      this.txt.text = '';
      return;
    }
    const newlyLoaded = finished - this.loadedBefore;
    this.loadedBefore = finished;
    this.share += ((1 - this.share) * newlyLoaded) / (newlyLoaded + pending);
    this.txt.text = `已加载 ${Math.floor(this.share * 100)}%`;
  }
}
