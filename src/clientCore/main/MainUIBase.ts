/** Base class of the main interfaces, one for each kind of map. By itself it shows nothing. */
export class MainUIBase {
  /** Creates the view when called for the first time. */
  setUp(): void {}

  open(): void {}

  close(): void {}

  isHide(): boolean {
    return false;
  }

  /** Fades the interface out. It ignores taps until `show`. */
  hide(): void {}

  show(): void {}

  /** Updates the player's name, level and experience. */
  showUserInfo(): void {}

  /** The group of buttons that is visible at home: 1 for the home, 0 for adventures. */
  getHomeBtnState(): number {
    return 0;
  }
}
