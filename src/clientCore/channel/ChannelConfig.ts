/** Where the device remembers the account that logged in last. */
export const LAST_ACCOUNT = 'vlAccount';

/** The distribution channel of this run. */
export class ChannelConfig {
  static channelId = 0;
  /** As the channel's own login gave it. */
  static channelUserID: number | string = 0;
  static subChannelId = 0;
  static channelName = '';
  /** By the real-name check. */
  static age = 0;
  static aggregatorChannel = false;
  /** The game's addresses, of which each login picks one. */
  static getways?: string[];
}
