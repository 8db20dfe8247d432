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
/** The channels that the aggregator joins. */
const AGGREGATED = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16, 17, 18, 61];

/** Speaks for whichever channel the player comes through. */
export class ChannelControl {
  static readonly ins = new ChannelControl();
  private channel?: Channel;

  /** Runs the handler once the player has logged in at the channel. Without one, that never happens. */
  init(onLogin: () => void): void {
    this.channel = channelOf(ChannelConfig.channelId);
    this.channel?.start(onLogin);
  }

  /** One of the game's addresses. Fails when none is known, also not on asking again. */
  async pickGetway(): Promise<string> {
    if (!ChannelConfig.getways?.length) await this.loadGetways();
    const getways = ChannelConfig.getways ?? [];
    const address = getways[Math.floor(Math.random() * getways.length)];
    if (!address) throw new Error('there is no gateway');
    return address;
  }

  private async loadGetways(): Promise<void> {
    await res.load(GETWAYS);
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

  /** Gives the handler what the game's login service answers: an empty text when it doesn't. */
  async loginServer(handler: (reply: string) => void): Promise<void> {
    if (this.channel) handler(await this.channel.loginServer().catch(() => ''));
  }

  async queryAntiAddiction(): Promise<number> {
    return this.channel?.queryAge() ?? 0;
  }

  pay(product: Product): void {
    this.channel?.pay(product);
  }

  /** Tells the channel what the player has reached, one of `Reached`. */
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
