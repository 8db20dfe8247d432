import { EventManager, type GlobalEventName } from '../event/EventManager';
import type { ShellBridge } from './Shell';

/** The client's handle on the native code of the phone app around it. */
export class Native {
  private readonly bridge?: ShellBridge;

  constructor() {
    const { shell } = window;
    if (!shell) return;
    this.bridge = shell.bridge(shell.os === 'ios' ? 'JSBridge' : 'utils.GameUtil');
    shell.onEvent = (event, data) => EventManager.event(event as GlobalEventName, data);
  }

  /** Calls a function of the app and gives its result; nothing in a browser. */
  callFun(name: string, ...args: unknown[]): string | number | undefined {
    return this.bridge?.call(name, ...args);
  }

  /** Asks the app for something that takes time. The handler gets one answer, or `errorCode` when it is broken. */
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
    // Told like any other answer that says nothing.
  }
  return { errorCode: text || 'no answer' };
}
