import * as alert from '#clientCore/alert/alert';
import type * as xls from '#core/xls/xls';

export type Product = xls.Row<'rechargeShopOffical'>;

/** What players reach, as channels are told of it. */
export const Reached = { SERVER: 1, ROLE: 2, GAME: 3, LEVEL: 4, END: 5 } as const;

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

  /** For whoever has signed in somewhere else since. */
  offerLogin(reason: string): void {
    alert.showSmall(reason, { callBack: { funArr: [() => this.logout()] } });
  }

  /** Tells the channel what the player has reached, one of `Reached`. */
  report(_kind: number): void {}

  /** Closes the app, where the channel can. */
  exit(): void {}
}
