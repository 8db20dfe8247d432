import type { pb } from '#pb';

/** The time in which a rainbow brings extra items. */
export class RainbowInfo {
  state = 0;
  /** Start of the rainbow time, as Unix time in seconds. */
  startTime = 0;
  /** Remaining seconds. Above 0 while the rainbow time runs. */
  duration = 0;

  updateInfo(info?: pb.RainbowInfo | null): void {
    if (!info) return;
    this.state = info.state;
    this.startTime = info.startTime;
    this.duration = info.duration;
  }
}
