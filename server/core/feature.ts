import type { Requests } from '#pb';
import type { Fields, Known } from '#proto/fields';
import type { Asker } from './Connection';
import type { Routes } from './routes';
import type { Player, World } from './World';

/** What handlers give back, by the request's base name: the reply's fields. */
type Replies<Nothing = undefined> = {
  [Name in keyof Requests]?: Fields<Requests[Name][1]> | Nothing;
};

/** The handlers for these replies. A field that the reply's message lacks is a type error. */
type Answers<Who, Given> = {
  [Name in keyof Given]: Name extends keyof Requests
    ? (world: World, who: Who, request: Requests[Name][0]) => Known<Given[Name], Requests[Name][1]>
    : 'no such request';
};

export type Handlers = Answers<Player, Replies>;

/** One feature's part of the server; every file beside this folder exports one as its default. */
export interface Feature {
  handlers?: Handlers;
  /** Handlers that also answer before a player has entered. */
  entry?: Answers<Asker, Replies>;
  /** How long a request's lists may be, where players have more to say at once than usual. */
  longestLists?: { [Name in keyof Requests]?: number };
  /** Services that answer over HTTP. */
  routes?: Routes;
  /** What a newcomer gets. */
  newPlayer?(world: World, player: Player): void;
  /**
   * Sets up an advanced player, for tests and screenshots. It runs after `newPlayer`, in the order of the features'
   * names, so the level is high already.
   */
  advanced?(world: World, player: Player): void;
  /** Runs once when the world has been loaded: registers listeners and sets timers. */
  start?(world: World): void;
}

type Parts<Given, Entry> = Omit<Feature, 'handlers' | 'entry'> & {
  handlers?: Answers<Player, Given>;
  entry?: Answers<Asker, Entry>;
};

export function feature<Given extends Replies<void>, Entry extends Replies<void>>(
  parts: Parts<Given, Entry>,
): Feature {
  return parts as object;
}

/** For a part of a feature's handlers that stands in a file of its own. */
export function handlers<Given extends Replies<void>>(part: Answers<Player, Given>): Handlers {
  return part as object;
}
