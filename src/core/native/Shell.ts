/** A native class that the phone app lets the page call. */
export interface ShellBridge {
  call(name: string, ...args: unknown[]): string | number | undefined;
  /** Calls with JSON text and gives the answer, JSON text too, when there is one. */
  callWithBack(answer: (text: string) => void, type: string, params?: string): void;
}

/** What the iOS app tells unasked about purchases, each with a text. */
export type ShellEvent = 'ios_products' | 'ios_verify_payment' | 'ios_pay_failed';

/** What a phone app that shows this page puts at `window.shell`. A plain browser has none. */
export interface Shell {
  readonly os: 'ios' | 'android';
  bridge(className: string): ShellBridge;
  /** Set by the page, for the app to call. */
  onEvent?(event: ShellEvent, data: string): void;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}
