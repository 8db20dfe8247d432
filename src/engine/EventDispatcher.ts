import { runSafely } from './runSafely';

export type Handler = (...args: any[]) => unknown;

interface Listener {
  caller: unknown;
  handler: Handler;
  args: readonly unknown[];
  once: boolean;
  removed: boolean;
}

/**
 * Calls the listeners of an event immediately, in the order in which they were added. A listener is identified by
 * event, caller and handler. Lists of listeners are replaced, never changed, so a listener that is added during an
 * event does not receive it.
 */
export class EventDispatcher<Name extends string = string> {
  private listeners?: Map<string, readonly Listener[]>;

  on(type: Name, caller: unknown, handler: Handler, args: readonly unknown[] = []): this {
    this.addListener(type, { caller, handler, args, once: false, removed: false });
    return this;
  }

  once(type: Name, caller: unknown, handler: Handler, args: readonly unknown[] = []): this {
    this.addListener(type, { caller, handler, args, once: true, removed: false });
    return this;
  }

  off(type: Name, caller: unknown, handler: Handler): this {
    this.removeListeners(type, (listener) => listener.caller === caller && listener.handler === handler);
    return this;
  }

  offAll(type?: Name): this {
    const types = type === undefined ? [...(this.listeners?.keys() ?? [])] : [type];
    for (const each of types) this.removeListeners(each, () => true);
    return this;
  }

  offAllCaller(caller: unknown): this {
    for (const type of [...(this.listeners?.keys() ?? [])]) {
      this.removeListeners(type, (listener) => listener.caller === caller);
    }
    return this;
  }

  hasListener(type: Name): boolean {
    return this.listeners?.has(type) ?? false;
  }

  /** Number of listeners, to find leaks. */
  get listenerCount(): number {
    return [...(this.listeners?.values() ?? [])].reduce((sum, list) => sum + list.length, 0);
  }

  /** Calls the listeners of an event. If `data` is an array, they receive its elements as separate arguments. */
  event(type: Name, data?: unknown): void {
    const listeners = this.listeners?.get(type);
    if (!listeners) return;
    const values = data === undefined ? [] : Array.isArray(data) ? data : [data];
    for (const listener of listeners) {
      if (listener.removed) continue;
      if (listener.once) this.removeListeners(type, (each) => each === listener);
      runSafely(() => listener.handler.call(listener.caller, ...listener.args, ...values));
    }
  }

  /**
   * Called for every new listener. Display nodes override it, because taps reach only nodes with a pointer listener.
   */
  protected onListen(_type: string): void {}

  private addListener(type: string, added: Listener): void {
    this.listeners ??= new Map();
    const list = this.listeners.get(type) ?? [];
    const isSame = (each: Listener) =>
      each.caller === added.caller && each.handler === added.handler && each.once === added.once;
    const index = list.findIndex(isSame);
    if (index < 0) {
      this.listeners.set(type, [...list, added]);
    } else {
      list[index].removed = true;
      this.listeners.set(type, list.with(index, added));
    }
    this.onListen(type);
  }

  private removeListeners(type: string, matches: (listener: Listener) => boolean): void {
    const list = this.listeners?.get(type);
    if (!list) return;
    const kept = list.filter((listener) => {
      if (matches(listener)) listener.removed = true;
      return !listener.removed;
    });
    if (kept.length > 0) this.listeners!.set(type, kept);
    else this.listeners!.delete(type);
  }
}
