import type { pb } from '#pb';

/** The rainbow time. */
export class RainbowInfo {
  state = 0;
  /** Seconds. */
  startTime = 0;
  /** The seconds left: above 0 while it runs. */
  duration = 0;

  updateInfo(info?: pb.RainbowInfo | null): void {
    if (!info) return;
    this.state = info.state;
    this.startTime = info.startTime;
    this.duration = info.duration;
  }
}
