import { EventDispatcher } from '#engine/EventDispatcher';
import type { globalEvent } from './globalEvent';

/**
 * The events of `EventManager`, with the parameters of their handlers. Each feature declares its events where it
 * fires them:
 * `declare module '#core/event/EventManager' { interface GlobalEvents { mail_read: [mailId: number] } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface GlobalEvents {}

export type GlobalEventName = keyof GlobalEvents | (typeof globalEvent)[keyof typeof globalEvent];

/** The parameters of an event. Events that are only listed in `globalEvent` have none. */
type ParametersOf<Name> = Name extends keyof GlobalEvents ? GlobalEvents[Name] : [];

/** A handler of an event. Arguments that were given to `on` come before those of the event. */
export type GlobalHandler<Name, Bound extends unknown[] = []> = (
  ...args: [...Bound, ...ParametersOf<Name>]
) => unknown;

/** The event's arguments as an array. A single argument can also be passed alone, unless it is an array itself. */
type EventData<Values extends unknown[]> =
  Readonly<Values> | (Values extends [(infer Only)?] ? Exclude<Only, readonly unknown[]> : never);

type EventArguments<Values extends unknown[]> = Values extends []
  ? []
  : [] extends Values
    ? [data?: EventData<Values>]
    : [data: EventData<Values>];

interface GlobalDispatcher extends EventDispatcher<GlobalEventName> {
  on<Name extends GlobalEventName>(type: Name, caller: unknown, handler: GlobalHandler<Name>): this;
  on<Name extends GlobalEventName, Bound extends unknown[]>(
    type: Name,
    caller: unknown,
    handler: GlobalHandler<Name, Bound>,
    args: readonly [...Bound],
  ): this;
  once<Name extends GlobalEventName>(type: Name, caller: unknown, handler: GlobalHandler<Name>): this;
  once<Name extends GlobalEventName, Bound extends unknown[]>(
    type: Name,
    caller: unknown,
    handler: GlobalHandler<Name, Bound>,
    args: readonly [...Bound],
  ): this;
  event<Name extends GlobalEventName>(type: Name, ...data: EventArguments<ParametersOf<Name>>): void;
}

/** The dispatcher for global events, with which features inform each other. */
export const EventManager = new EventDispatcher<GlobalEventName>() as GlobalDispatcher;
