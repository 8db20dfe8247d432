/** A class in the phone app whose functions the page can call. */
export interface NativeBridge {
  call(name: string, ...args: unknown[]): string | number | undefined;
  /** Calls a function that replies later. The parameters and the reply are JSON. */
  callWithBack(answer: (text: string) => void, type: string, params?: string): void;
}

/** A rectangle within the window, in pixels. */
export interface WindowArea {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Events about purchases that the iOS app sends by itself, each with a text. */
export type NativeEvent = 'ios_products' | 'ios_verify_payment' | 'ios_pay_failed';

/** The functions that a phone app offers to the page, as `window.shell`. Undefined in a plain browser. */
export interface NativeApp {
  readonly os: 'ios' | 'android';
  bridge(className: string): NativeBridge;
  /** Set by the page. The app calls it to send an event. */
  onEvent?(event: NativeEvent, data: string): void;
  /** Set by the page. The app calls it when the phone's back key is pressed. */
  onBack?(): void;
  /** Shows a web page on top of the game. */
  openUrl?(address: string, frame?: WindowArea, canClose?: boolean): void;
  /**
   * Downloads a zip archive and replaces files of the app with those in it. `onState` reports the progress in percent
   * or the current file, and `onFinish` receives the archive's file name.
   */
  updateByZip?(
    url: string,
    onState: (
      state: 'downloading' | 'downloadError' | 'downloadOK' | 'updating' | 'updateError',
      value: string | number,
    ) => void,
    onFinish: (file: string) => void,
  ): void;
  /** Storage that the operating system encrypts. */
  vault?: Pick<Storage, 'getItem' | 'setItem'>;
}

declare global {
  interface Window {
    shell?: NativeApp;
  }
}
