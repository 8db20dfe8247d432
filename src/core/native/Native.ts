import { EventManager, type GlobalEventName } from '../event/EventManager';
import type { NativeBridge } from './NativeApp';

/** Connects the client to the phone app in which it runs, if any. */
export class Native {
  private readonly bridge?: NativeBridge;

  constructor() {
    const { shell } = window;
    if (!shell) return;
    this.bridge = shell.bridge(shell.os === 'ios' ? 'JSBridge' : 'utils.GameUtil');
    shell.onEvent = (event, data) => EventManager.event(event as GlobalEventName, data);
  }

  /** Calls a function of the app and returns its result. Returns undefined in a browser. */
  callFun(name: string, ...args: unknown[]): string | number | undefined {
    return this.bridge?.call(name, ...args);
  }

  /**
   * Calls a function of the app that replies later. The handler is called once, with the reply, or with `errorCode`
   * if the reply is invalid.
   */
  dispathChannel(type: string, params?: unknown, handler?: (answer: any) => void): void {
    if (!this.bridge) {
      console.warn('当前未处于native环境~');
      return;
    }
    let waiting = handler;
    const answer = (text: string) => {
      const answered = waiting;
      waiting = undefined;
      answered?.(readAnswer(text));
    };
    if (params === undefined) this.bridge.callWithBack(answer, type);
    else this.bridge.callWithBack(answer, type, JSON.stringify(params));
  }
}

function readAnswer(text: string): unknown {
  try {
    const answer = JSON.parse(text);
    if (answer instanceof Object) return answer;
  } catch {
    // Invalid JSON is handled below, like a reply that is not an object.
  }
  return { errorCode: text || 'no answer' };
}
