import * as res from '#core/res/res';
import { AggregatorChannel } from './AggregatorChannel';
import type { Channel, Product } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { ChannelEnum } from './ChannelEnum';
import { ChannelInfo } from './ChannelInfo';
import { InteriorChannel } from './InteriorChannel';
import { IosChannel } from './IosChannel';
import { VelmoraChannel } from './VelmoraChannel';

const GETWAYS = 'getway.json';
/** Ids of the channels that use `AggregatorChannel`. */
const AGGREGATED = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16, 17, 18, 61];

/** Passes calls on to the player's distribution channel: the website or app shop that the player came from. */
export class ChannelControl {
  static readonly ins = new ChannelControl();
  private channel?: Channel;

  /**
   * Starts the player's channel. `onLogin` runs after the login there. If the channel is unknown, `onLogin` never runs.
   */
  init(onLogin: () => void): void {
    this.channel = channelOf(ChannelConfig.channelId);
    this.channel?.start(onLogin);
  }

  /**
   * Returns a random address of the game server. Loads the list of addresses if necessary. Throws if the list is empty.
   */
  async pickGetway(): Promise<string> {
    if (!ChannelConfig.getways?.length) await this.loadGetways();
    const getways = ChannelConfig.getways ?? [];
    const address = getways[Math.floor(Math.random() * getways.length)];
    if (!address) throw new Error('there is no gateway');
    return address;
  }

  /** Loads the list of addresses before it is needed. */
  loadAhead(): Promise<void> {
    return res.load(GETWAYS);
  }

  private async loadGetways(): Promise<void> {
    await this.loadAhead();
    const lists: Record<string, string[]> | null = res.get(GETWAYS);
    const { channelName } = ChannelConfig;
    const name = channelName === 'velmora-ios' ? channelName : this.isOfficial ? 'official' : 'unofficial';
    ChannelConfig.getways = lists?.[name];
  }

  get hasChannel(): boolean {
    return this.channel !== undefined;
  }
  get isInterior(): boolean {
    return this.channel instanceof InteriorChannel;
  }
  get isOfficial(): boolean {
    return ChannelInfo.isOfficial;
  }

  login(): void {
    this.channel?.login();
  }

  logout(): void {
    this.channel?.logout();
  }

  offerLogin(reason: string): void {
    this.channel?.offerLogin(reason);
  }

  /** Passes the reply of the game's login service to the handler, or an empty text if the request has failed. */
  async loginServer(handler: (reply: string) => void): Promise<void> {
    if (this.channel) handler(await this.channel.loginServer().catch(() => ''));
  }

  async queryAntiAddiction(): Promise<number> {
    return this.channel?.queryAge() ?? 0;
  }

  pay(product: Product): void {
    this.channel?.pay(product);
  }

  /** Reports a milestone of the player to the channel. `kind` is one of `Milestone`. */
  reportRoleData(kind: number): void {
    this.channel?.report(kind);
  }

  exitGame(): void {
    this.channel?.exit();
  }
}

function channelOf(id: number): Channel | undefined {
  if (id === ChannelEnum.INTERIOR) return new InteriorChannel();
  if (id === ChannelEnum.VELMORA) return new VelmoraChannel();
  if (id === ChannelEnum.IOS) return new IosChannel();
  return AGGREGATED.includes(id) ? new AggregatorChannel() : undefined;
}
