import { pb, type Requests } from '#pb';
import { type Fields, update } from '#proto/fields';
import type { Feature } from '../core/feature';
import { type Player, trackPlayerData, type World } from '../core/World';
import { count, give } from '../item';
import { preparations } from './preparations';

type Asked<Name extends keyof Requests> = Fields<Requests[Name][0]>;
type Handler = (world: World, player: Player, request: object) => unknown;

/** Functions that prepare the player for a request, by its name. Each returns fields that the server will accept. */
export type Preparations = { [Name in keyof Requests]?: (given: Situation) => Asked<Name> };

/** An advanced player and a friend, with tools to prepare them for a request. */
export class Situation {
  constructor(
    readonly world: World,
    readonly player: Player,
    readonly friend: Player,
    private readonly features: readonly Feature[],
  ) {}

  /**
   * Returns the saved data of a feature for the player, or for `who`. The caller changes it to prepare the request.
   */
  readonly savedData = (name: string, who = this.player): any => {
    trackPlayerData(who, [name]);
    return update(who.data, { [name]: who.data[name] ?? {} })[name];
  };

  /** Gives the player items until there are at least these amounts. */
  readonly ensureItems = (...items: { v1: number; v2: number }[]): void => {
    const missing = items.map(({ v1: id, v2 }) => ({ id, cnt: Math.max(0, v2 - count(this.player, id)) }));
    give(this.world, this.player, missing);
  };

  /** Runs a request that must come before the tested one, as the player or as `who`. */
  readonly runRequest = <Name extends keyof Requests>(
    name: Name,
    fields: Asked<Name> = {},
    who = this.player,
  ): void => {
    const { handlers } = this.features.find((feature) => feature.handlers?.[name])!;
    const request = new (pb as unknown as Record<string, new (fields: object) => object>)[`cs_${name}`](
      fields,
    );
    (handlers![name] as Handler)(this.world, who, request);
  };

  /** Prepares and runs a request that must come before the tested one. Returns the fields of that request. */
  readonly prepareAndRun = <Name extends keyof Requests>(name: Name): Asked<Name> => {
    const fields = preparations[name]!(this);
    this.runRequest(name, fields);
    return fields;
  };
}
