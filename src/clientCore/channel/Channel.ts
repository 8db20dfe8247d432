import * as alert from '#clientCore/alert/alert';
import type * as xls from '#core/xls/xls';

export type Product = xls.Row<'rechargeShopOffical'>;

/** Milestones of a player that the game reports to the distribution channel (see `Channel`). */
export const Milestone = { SERVER: 1, ROLE: 2, GAME: 3, LEVEL: 4, END: 5 } as const;

/**
 * Base class of the distribution channels: the websites and app shops through which players come. Each has its own
 * login and payment.
 */
export abstract class Channel {
  /** Prepares the login. The handler runs when the player has logged in at this channel. */
  abstract start(onLogin: () => void): void;

  /** Logs in at the game's own login service, and returns its reply. */
  abstract loginServer(): Promise<string>;

  /** Finds out the player's age from the real-name check. Returns 0 if it is unknown. */
  abstract queryAge(): Promise<number>;

  /**
   * Takes the payment for a product and reports the result. Does nothing by default, because `InteriorChannel` has no
   * payment.
   */
  pay(_product: Product): void {}

  /** Opens the channel's own login, if it has one. */
  login(): void {}

  /** Logs the player out, so that another account can log in. */
  logout(): void {
    void alert.reloadPage();
  }

  /** Shows why the login is no longer valid, and a button for a new one. */
  offerLogin(reason: string): void {
    alert.showSmall(reason, { callBack: { funArr: [() => this.logout()] } });
  }

  /** Reports a milestone of the player to the channel. `_kind` is one of `Milestone`. */
  report(_kind: number): void {}

  /** Closes the app, if the channel can do that. */
  exit(): void {}
}
