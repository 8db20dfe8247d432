type MainInterface = 'home' | 'family' | 'friendHome' | 'worldMap' | 'party';

/** The main interface of the current map. */
export class UIManager {
  static showUIFlag = true;
  /** Whether the home's buttons take taps. */
  static enabledBtns = true;

  static changeMainUI(_name: MainInterface): void {}

  static open(): void {}

  static close(): void {}
}
