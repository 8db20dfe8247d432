import type { Requests } from '#pb';
import type { Fields, Known } from '#proto/fields';
import type { Requester } from './Connection';
import type { Routes } from './routes';
import type { Player, World } from './World';

/** The fields of each reply, by the request's base name. */
type Replies<Nothing = undefined> = {
  [Name in keyof Requests]?: Fields<Requests[Name][1]> | Nothing;
};

/** Type of the handlers that return these replies. A field that the reply's message lacks is a type error. */
type Answers<Who, Given> = {
  [Name in keyof Given]: Name extends keyof Requests
    ? (world: World, who: Who, request: Requests[Name][0]) => Known<Given[Name], Requests[Name][1]>
    : 'no such request';
};

export type Handlers = Answers<Player, Replies>;

/** The server's part of a feature. Every file directly in `server/` exports one as its default. */
export interface Feature {
  handlers?: Handlers;
  /** Handlers that also answer clients without a player, such as the handler of the request to enter the game. */
  entry?: Answers<Requester, Replies>;
  /** Limits on the length of lists, by request. They replace the general limit, `MAX_LIST_LENGTH`. */
  longestLists?: { [Name in keyof Requests]?: number };
  /** Services that answer over HTTP. */
  routes?: Routes;
  /** Sets up the data of a new player. */
  newPlayer?(world: World, player: Player): void;
  /**
   * Sets up an advanced player, for tests and screenshots. It runs after `newPlayer`. The features run in the order of
   * their names, so `account` has already raised the player's level.
   */
  advanced?(world: World, player: Player): void;
  /** Runs once when the world has been loaded: registers listeners and sets timers. */
  start?(world: World): void;
}

type Parts<Given, Entry> = Omit<Feature, 'handlers' | 'entry'> & {
  handlers?: Answers<Player, Given>;
  entry?: Answers<Requester, Entry>;
};

export function feature<Given extends Replies<void>, Entry extends Replies<void>>(
  parts: Parts<Given, Entry>,
): Feature {
  return parts as object;
}

/** Defines some of a feature's handlers in a separate file. */
export function handlers<Given extends Replies<void>>(part: Answers<Player, Given>): Handlers {
  return part as object;
}
