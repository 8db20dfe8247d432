import type { pb, Requests } from '#pb';
import type { Fields } from '#proto/fields';
import type { Frame } from '#proto/frame';
import { EXPERIENCE } from '#rules/item';
import { levelByExp } from '#rules/level';
import type { Tables } from '#rules/tables';
import { decoded, type TestClient } from '../../tests/TestClient';
import type { Clock } from '../core/Clock';
import { type Pair, row, table } from '../core/tables';

type Request<Name extends keyof Requests> = Fields<Requests[Name][0]>;
type Reply<Name extends keyof Requests> = Requests[Name][1];

/** Ids in `systemTable` of the features that the scripted player uses. */
export const FEATURE = {
  WORLD_MAP: 1,
  TEMPLE: 3,
  MAIL: 4,
  WELFARE: 7,
  ORDERS: 8,
  STORY: 10,
  TRAINING: 11,
  ALBUM: 12,
  TREE: 13,
  LINEUP: 14,
  BONDS: 16,
  BLESSING: 18,
  TRIALS: 19,
  EXPLORATION: 21,
  CHRONICLES: 22,
  STARS: 23,
  MALL: 30,
  VAULT: 32,
} as const;

const BY_LEVEL = 1;

export const rowsOf = <Name extends keyof Tables>(name: Name) => [...table(name).values()];
export const levelAt = (exp: number): number => levelByExp(rowsOf('characterLevel'), exp).lv;

/** A player that is controlled by the test. Like a client, it knows only the tables and the server's messages. */
export class ScriptedPlayer {
  readonly bag = new Map<number, number>();
  readonly passedStages = new Set<number>();
  readonly claimedTasks = new Set<number>();
  openedAreas: number[] = [];
  treeLevel = 1;

  constructor(
    private readonly client: TestClient,
    private readonly clock: Pick<Clock, 'now' | 'advance'>,
    readonly uid: number,
    readonly sex: number,
  ) {
    client.onPush = (frame) => this.onNotice(frame);
  }

  get now(): number {
    return this.clock.now;
  }

  get level(): number {
    return levelAt(this.count(EXPERIENCE));
  }

  /** Loads the content of the bag. Notices keep it up to date afterwards. */
  async loadBag(): Promise<void> {
    this.updateBag(await this.ask('get_all_item'));
    this.updateBag(await this.ask('get_all_mts'));
  }

  /** Sends a request. Throws if it is refused. */
  ask<Name extends keyof Requests>(name: Name, fields?: Request<Name>): Promise<Reply<Name>> {
    return this.client.get(name, fields);
  }

  /** Sends a request that may be refused. Returns undefined in that case. */
  async attempt<Name extends keyof Requests>(name: Name, fields?: Request<Name>) {
    const reply = await this.client.ask(name, fields);
    return reply.head.ret === 0 ? (decoded(reply) as Reply<Name>) : undefined;
  }

  wait(seconds: number): void {
    this.clock.advance(seconds);
  }

  count(id: number): number {
    return this.bag.get(id) ?? 0;
  }

  has(items: readonly Pair[]): boolean {
    return items.every(({ v1: id, v2: needed }) => this.count(id) >= needed);
  }

  /** Whether the client shows this feature yet. The server would answer its requests even earlier. */
  mayUse(feature: number): boolean {
    const { v1: kind, v2: needed } = row('systemTable', feature)!.unlockRequire;
    return kind === BY_LEVEL ? this.level >= needed : this.passedStages.has(needed);
  }

  private onNotice(frame: Frame): void {
    if (['item_change_notify', 'mts_change_notify'].includes(frame.head.cmd)) this.updateBag(decoded(frame));
  }

  private updateBag({ items = [], mts = [] }: { items?: pb.ItemInfo[]; mts?: pb.Mts[] }): void {
    for (const { itemId, itemCnt } of items) this.bag.set(itemId, itemCnt);
    for (const { mtsId, mtsCnt } of mts) this.bag.set(mtsId, mtsCnt);
  }
}
