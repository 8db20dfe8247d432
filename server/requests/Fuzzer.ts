import type { Type } from 'protobufjs';
import { pb, type Requests } from '#pb';
import type { SeededRandom } from '#rules/random';
import type { FuzzGenerator } from '../../tests/FuzzGenerator';
import { decoded, type TestClient } from '../../tests/TestClient';
import type { GameServer } from '../core/GameServer';
import type { Item } from '../item';
import type { Disk } from './Disk';
import { preparations } from './preparations';
import { Situation } from './Situation';

type Name = keyof Requests;

interface Tools {
  generator: FuzzGenerator;
  random: SeededRandom;
  disk: Disk;
  /** Errors that are not refusals. */
  errors: string[];
}

const MOST_TRIES = 12;
const MOST_VARIANTS = 5;
/** Requests that may give something each time they are repeated, such as the next product. */
const REPEATABLE: readonly Name[] = [
  'get_badge_collections_reward',
  'get_achievement_collections_reward',
  'get_some_build_product',
  'once_map_pick_item',
  'online_test_pay',
];

/** Sends random requests to a server, and throws if one of them damages the world. */
export class Fuzzer {
  /** Kinds of the player actions during the last request. */
  private actions: string[] = [];
  /** Items that players gained from the last request. */
  private gains: Item[] = [];

  constructor(
    private readonly server: GameServer,
    /** Clients by player id: one new player and two advanced ones. */
    private readonly clients: Map<number, TestClient>,
    private readonly tools: Tools,
  ) {
    server.world.onPlayerAction(({ kind, target, count }) => {
      this.actions.push(kind);
      if (kind === 'gain') this.gains.push({ id: target, cnt: count });
      if (!(count > 0)) tools.errors.push(`the action "${kind}" has the invalid count ${count}`);
    });
  }

  /** Sends variants of a request until one is accepted. Returns false if the server has refused all of them. */
  async getsAccepted(name: Name): Promise<boolean> {
    const { generator, random } = this.tools;
    const type = (pb as unknown as Record<string, { $type: Type }>)[`cs_${name}`].$type;
    const [newcomer, one, other] = this.clients.keys();
    const prepare = preparations[name];
    if (!prepare) {
      for (let tries = 0; tries < MOST_TRIES; tries++)
        if (await this.accepts(random.pick([newcomer, one, other]), name, generator.message(type)))
          return true;
      return false;
    }
    const [uid, friend] = random.pick([
      [one, other],
      [other, one],
    ]);
    const { world, features } = this.server;
    const situation = new Situation(world, world.player(uid), world.player(friend), features);
    const right = world.runTransaction(() => prepare(situation));
    // First, the friend sends the request that was prepared for the player `uid`. It must do no damage, even if it
    // contains ids of things that only this player has.
    await this.accepts(friend, name, right);
    for (let tries = 0; tries < MOST_VARIANTS; tries++)
      if (await this.accepts(uid, name, generator.variant(type, right))) return true;
    return this.accepts(uid, name, right);
  }

  private async accepts(uid: number, name: Name, fields: object): Promise<boolean> {
    if (!(await this.ask(uid, name, fields))) return false;
    if (this.wasGift && !REPEATABLE.includes(name) && (await this.ask(uid, name, fields)) && this.wasGift)
      throw new Error(`${name} ${JSON.stringify(fields)} gave something twice`);
    return true;
  }

  private get wasGift(): boolean {
    return this.actions.includes('gain') && !this.actions.includes('spend');
  }

  private async ask(uid: number, name: Name, fields: object): Promise<boolean> {
    const { disk, errors } = this.tools;
    // Run timers that the last request has set. Otherwise, their changes would seem to come from this request.
    this.server.world.clock.advance(0);
    const { writes } = disk;
    this.actions = [];
    this.gains = [];
    const reply = await this.clients.get(uid)!.ask(name, fields);
    const isAccepted = reply.head.ret === 0;
    const faults = [...errors, ...disk.newFaults(this.server.world)];
    if (!isAccepted && disk.writes > writes) faults.push('the request was refused but has stored changes');
    if (faults.length > 0) throw new Error(`${name} ${JSON.stringify(fields)}\n${faults.join('\n')}`);
    if (isAccepted) this.checkReply(name, decoded(reply));
    return isAccepted;
  }

  /** Checks that the reply lists exactly the items that the player got. */
  private checkReply(name: Name, reply: object): void {
    this.tools.generator.learn(reply);
    const told = itemsIn(reply);
    const sum = (items: Item[], of: number) =>
      items.reduce((all, { id, cnt }) => all + (id === of ? cnt : 0), 0);
    const untrue = told.filter(({ id }) => sum(told, id) !== sum(this.gains, id));
    if (this.gains.length > 0 && untrue.length > 0)
      throw new Error(`${name} replied with ${JSON.stringify(told)} but gave ${JSON.stringify(this.gains)}`);
  }
}

function itemsIn(told: unknown): Item[] {
  if (told instanceof pb.Item) return [told];
  if (told instanceof pb.ItemInfo) return [{ id: told.itemId, cnt: told.itemCnt }];
  return typeof told === 'object' ? Object.values(told ?? {}).flatMap(itemsIn) : [];
}
