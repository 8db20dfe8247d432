/*
 * Shows how far a pick has come by sliding the bar: at width 200, a quarter done gives x = -150.
 */
import { viewOf } from '#core/view/viewOf';
import { PickProgressUI } from '#ui/map/PickProgressUI';

export class PickProgress extends viewOf(PickProgressUI) {
  showProgress(current: number, whole: number): void {
    this.shown.x = this.shown.width * (Math.min(1, current / whole) - 1);
  }
}
