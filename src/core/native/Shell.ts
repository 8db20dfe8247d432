/** A native class that the phone app lets the page call. */
export interface ShellBridge {
  call(name: string, ...args: unknown[]): string | number | undefined;
  /** Calls with JSON text and gives the answer, JSON text too, when there is one. */
  callWithBack(answer: (text: string) => void, type: string, params?: string): void;
}

/** A part of the window, in its pixels. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What the iOS app tells unasked about purchases, each with a text. */
export type ShellEvent = 'ios_products' | 'ios_verify_payment' | 'ios_pay_failed';

/** What a phone app that shows this page puts at `window.shell`. A plain browser has none. */
export interface Shell {
  readonly os: 'ios' | 'android';
  bridge(className: string): ShellBridge;
  /** Set by the page, for the app to call. */
  onEvent?(event: ShellEvent, data: string): void;
  /** Set by the page: the phone's back key. */
  onBack?(): void;
  /** Shows a web page over the game. */
  openUrl?(address: string, frame?: Frame, canClose?: boolean): void;
  /** Puts the files of an archive over those of the app, and tells how far it is and which file it works on. */
  updateByZip?(
    url: string,
    onState: (
      state: 'downloading' | 'downloadError' | 'downloadOK' | 'updating' | 'updateError',
      value: string | number,
    ) => void,
    onFinish: (file: string) => void,
  ): void;
  /** Storage that the operating system encrypts and guards. */
  vault?: Pick<Storage, 'getItem' | 'setItem'>;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}
