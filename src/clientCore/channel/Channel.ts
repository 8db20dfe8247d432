import type * as xls from '#core/xls/xls';

export type Product = xls.Row<'rechargeShopOffical'>;

/** A way in which players come to the game, and pay. */
export abstract class Channel {
  /** Runs the handler once the player has logged in here. */
  abstract start(onLogin: () => void): void;

  /** Logs in at the game's own service, and gives its answer. */
  abstract loginServer(): Promise<string>;

  /** Finds out how old the player's real name is: 0 when nobody can tell. */
  abstract queryAge(): Promise<number>;

  /** Has the money taken, and tells how that ended. The internal network takes none. */
  pay(_product: Product): void {}

  /** Opens the channel's own login, where it has one. */
  login(): void {}

  /** Lets somebody else log in. */
  logout(): void {
    location.reload();
  }

  /** Tells the channel what the player has reached. */
  report(_kind: number): void {}

  /** Closes the app, where the channel can. */
  exit(): void {}
}
