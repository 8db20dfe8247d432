/** What is asked of each main interface. One that overrides nothing shows nothing. */
export class MainUIBase {
  /** Builds what is shown, the first time. */
  setUp(): void {}

  open(): void {}

  close(): void {}

  isHide(): boolean {
    return false;
  }

  /** Fades out, and takes no taps until `show`. */
  hide(): void {}

  show(): void {}

  /** Shows the player's name, level and experience anew. */
  showUserInfo(): void {}

  /** Which buttons are out at home: 1 those of the home, 0 those of adventures. */
  getHomeBtnState(): number {
    return 0;
  }
}
