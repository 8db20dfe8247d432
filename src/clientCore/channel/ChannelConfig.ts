/** Storage key of the account that has last logged in on this device. */
export const LAST_ACCOUNT = 'vlAccount';

/**
 * The player's distribution channel (the website or app shop that the player came from), and the player's account
 * there.
 */
export class ChannelConfig {
  static channelId = 0;
  /** The account id from the channel's own login. */
  static channelUserID: number | string = 0;
  static subChannelId = 0;
  static channelName = '';
  /** The player's age from the real-name check. */
  static age = 0;
  static aggregatorChannel = false;
  /** Addresses of the game server. Each login picks one at random. */
  static getways?: string[];
}
