/** The small offers that come up when something is short. None is on sale yet. */
export class LittleRechargManager {
  static readonly instacne = new LittleRechargManager();

  checkCanShow(_offerId: number): boolean {
    return false;
  }

  activeWindowById(_offerId: number): void {}
}
