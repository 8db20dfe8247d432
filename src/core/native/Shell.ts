/** A native class that the phone app lets the page call. */
export interface ShellBridge {
  call(name: string, ...args: unknown[]): string | number | undefined;
  /** Calls with JSON text and gives the answer, JSON text too, when there is one. */
  callWithBack(answer: (text: string) => void, type: string, params?: string): void;
}

/** What a phone app that shows this page puts at `window.shell`. A plain browser has none. */
export interface Shell {
  readonly os: 'ios' | 'android';
  bridge(className: string): ShellBridge;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}
