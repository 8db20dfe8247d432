import { pb, type Requests } from '#pb';
import { type Fields, update } from '#proto/fields';
import type { Feature } from '../core/feature';
import { type Player, touchPlayer, type World } from '../core/World';
import { count, give } from '../item';
import { occasions } from './occasions';

type Asked<Name extends keyof Requests> = Fields<Requests[Name][0]>;
type Handler = (world: World, player: Player, request: object) => unknown;

/** Prepares a player for requests, and gives the fields with which each is accepted then. */
export type Occasions = { [Name in keyof Requests]?: (given: Situation) => Asked<Name> };

/** A player who has come far, and a friend who has too, before a request. */
export class Situation {
  constructor(
    readonly world: World,
    readonly player: Player,
    readonly friend: Player,
    private readonly features: readonly Feature[],
  ) {}

  /** What a feature keeps for the player, or for somebody else, to be set to how it may have become by now. */
  readonly kept = (name: string, who = this.player): any => {
    touchPlayer(who, [name]);
    return update(who.data, { [name]: who.data[name] ?? {} })[name];
  };

  /** Sees to it that the player has at least that much. */
  readonly has = (...items: { v1: number; v2: number }[]): void => {
    const missing = items.map(({ v1: id, v2 }) => ({ id, cnt: Math.max(0, v2 - count(this.player, id)) }));
    give(this.world, this.player, missing);
  };

  /** Has the player, or somebody else, ask for something first. */
  readonly did = <Name extends keyof Requests>(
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

  /** Has the player ask for what has an occasion of its own, and gives what was asked. */
  readonly after = <Name extends keyof Requests>(name: Name): Asked<Name> => {
    const fields = occasions[name]!(this);
    this.did(name, fields);
    return fields;
  };
}
