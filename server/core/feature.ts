import type { Requests } from '#pb';
import type { Connection } from './Connection';
import type { Routes } from './routes';
import type { Player, World } from './World';

/** The fields of a message as a plain object. */
export type Fields<Message> = {
  [Field in keyof Message as Field extends '$reply' ? never : Field]?: Message[Field];
};

/** Answers by the request's base name. What a handler gives back are the reply's fields. */
export type Handlers = {
  [Name in keyof Requests]?: (
    world: World,
    player: Player,
    request: Requests[Name][0],
  ) => Fields<Requests[Name][1]> | undefined;
};

/** Answers on a connection that has not entered with a player yet. */
type EntryHandlers = {
  [Name in keyof Requests]?: (
    world: World,
    connection: Connection,
    request: Requests[Name][0],
  ) => Fields<Requests[Name][1]> | undefined;
};

/** One feature's part of the server; every file beside this folder exports one as its default. */
export interface Feature {
  handlers?: Handlers;
  entry?: EntryHandlers;
  /** How long a request's lists may be, where players have more to say at once than usual. */
  longestLists?: { [Name in keyof Requests]?: number };
  /** Services that answer over HTTP. */
  routes?: Routes;
  /** What a newcomer gets. */
  newPlayer?(world: World, player: Player): void;
  /**
   * What a player who has come far has of this feature, for tests and pictures. It follows `newPlayer`, and the
   * features take turns by their names, so the level is high already.
   */
  advanced?(world: World, player: Player): void;
  /** Runs once when the world has been loaded: deeds to hear, timers to set. */
  start?(world: World): void;
}

export function feature(parts: Feature): Feature {
  return parts;
}
