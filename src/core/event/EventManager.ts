import { EventDispatcher } from '#engine/EventDispatcher';
import type { globalEvent } from './globalEvent';

/**
 * The events on `EventManager` by name, with what their handlers get. A feature declares its own where it fires
 * them: `declare module '#core/event/EventManager' { interface GlobalEvents { mail_read: [mailId: number] } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface GlobalEvents {}

export type GlobalEventName = keyof GlobalEvents | (typeof globalEvent)[keyof typeof globalEvent];

/** Those of `globalEvent` that nobody declares carry nothing. */
type Carried<Name> = Name extends keyof GlobalEvents ? GlobalEvents[Name] : [];

/** What was bound when it began to listen comes first. */
export type GlobalHandler<Name, Bound extends unknown[] = []> = (
  ...args: [...Bound, ...Carried<Name>]
) => unknown;

/** Arguments are fired as a list, which one argument that is no list itself may do without. */
type Data<Values extends unknown[]> =
  Readonly<Values> | (Values extends [(infer Only)?] ? Exclude<Only, readonly unknown[]> : never);

type Fired<Values extends unknown[]> = Values extends []
  ? []
  : [] extends Values
    ? [data?: Data<Values>]
    : [data: Data<Values>];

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
  event<Name extends GlobalEventName>(type: Name, ...data: Fired<Carried<Name>>): void;
}

/** The one dispatcher through which features tell each other what happened. */
export const EventManager = new EventDispatcher<GlobalEventName>() as GlobalDispatcher;
