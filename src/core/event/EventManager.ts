import { EventDispatcher, type Handler } from '#engine/EventDispatcher';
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

export type GlobalHandler<Name> = (...carried: Carried<Name>) => unknown;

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
  on(type: GlobalEventName, caller: unknown, handler: Handler, args: readonly unknown[] | undefined): this;
  once<Name extends GlobalEventName>(type: Name, caller: unknown, handler: GlobalHandler<Name>): this;
  once(type: GlobalEventName, caller: unknown, handler: Handler, args: readonly unknown[] | undefined): this;
  event<Name extends GlobalEventName>(type: Name, ...data: Fired<Carried<Name>>): void;
}

/** The one dispatcher through which features tell each other what happened. */
export const EventManager = new EventDispatcher<GlobalEventName>() as GlobalDispatcher;
