import type { EventDispatcher, Handler } from '#engine/EventDispatcher';
import type { GlobalHandler } from './EventManager';

interface Binding {
  owner: unknown;
  dispatcher: EventDispatcher;
  type: string;
  caller: unknown;
  handler: Handler;
}

/**
 * Parameters of `addEvent`. For `EventManager`, the compiler also checks the event's name and the handler's
 * parameters.
 */
type BindingArguments<Name extends string = string, Type extends Name = Name> = [
  owner: unknown,
  dispatcher: EventDispatcher<Name>,
  type: Type,
  caller: unknown,
  handler: string extends Name ? Handler : GlobalHandler<Type>,
  args?: readonly unknown[],
];

/** Registers event handlers under an owner, so that a screen can remove all of its handlers at once when it closes. */
export class BC {
  private static bindings: Binding[] = [];

  static addEvent<Name extends string, Type extends Name>(...bound: BindingArguments<Name, Type>): void {
    BC.bind('on', bound);
  }

  static addOnceEvent<Name extends string, Type extends Name>(...bound: BindingArguments<Name, Type>): void {
    BC.bind('once', bound);
  }

  /**
   * Removes the handlers of an owner. The other arguments limit this to a dispatcher, an event or a handler.
   * `_caller` is ignored.
   */
  static removeEvent<Name extends string>(
    owner: unknown,
    dispatcher?: EventDispatcher<Name> | null,
    type?: NoInfer<Name> | null,
    _caller?: unknown,
    handler?: Handler | null,
  ): void {
    if (!owner) {
      console.error('key 不能为空');
      return;
    }
    const released: Binding[] = [];
    BC.bindings = BC.bindings.filter((binding) => {
      const matches =
        binding.owner === owner &&
        (!dispatcher || binding.dispatcher === dispatcher) &&
        (!type || binding.type === type) &&
        (!handler || binding.handler === handler);
      if (matches) released.push(binding);
      return !matches;
    });
    for (const { dispatcher: from, type: name, caller, handler: bound } of released.reverse()) {
      from.off(name, caller, bound);
    }
  }

  /** Number of registered handlers, to find leaks. */
  static get count(): number {
    return BC.bindings.length;
  }

  private static bind(way: 'on' | 'once', bound: BindingArguments): void {
    const [owner, dispatcher, type, caller, handler, args] = bound;
    if (!owner || !dispatcher || !type || !handler || !caller) {
      console.error('添加事件监听参数缺少:', ...bound);
      return;
    }
    dispatcher[way](type, caller, handler, args);
    BC.bindings.push({ owner, dispatcher, type, caller, handler });
  }
}
