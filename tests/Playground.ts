import type { Page } from 'playwright-core';
import { onTestFailed, onTestFinished } from 'vitest';
import type { GameServer } from '#server/core/GameServer';
import { GameHost, type Size, SMALL } from './GameHost';
import type { Player } from './Player';
import { FAST, type Pace } from './pace';

/** A game server and a browser for one file of journeys. A journey fails when one of its pages throws. */
export class Playground {
  private constructor(private host: GameHost) {}

  static async open(): Promise<Playground> {
    return new Playground(await GameHost.open(process.env.PAGES!));
  }

  get server(): GameServer {
    return this.host.server;
  }

  async enter(uid: number, size = SMALL, pace = FAST): Promise<Player> {
    const player = await this.newPlayer(size, pace);
    await player.enter(this.host.address, uid);
    return player;
  }

  /** Enters as an advanced player, whose data is then changed by `fields`. */
  async enterAdvanced(uid: number, fields: object = {}, pace = FAST): Promise<Player> {
    await this.control('player', { uid, advanced: true, ...fields });
    return this.enter(uid, SMALL, pace);
  }

  /** Opens the game's own address, where players sign in themselves. */
  async visit(prepare?: (page: Page) => Promise<void>, pace = FAST): Promise<Player> {
    const player = await this.newPlayer(SMALL, pace);
    await prepare?.(player.page);
    await player.page.goto(this.host.address);
    return player;
  }

  /** Sends a request to the server's control API for tests. */
  control(action: string, fields: object): Promise<Response> {
    return this.host.control(action, fields);
  }

  /** Delays the reply to the player's next request with this name until `act` has finished. */
  async beforeReply(uid: number, name: string, act: () => Promise<unknown>): Promise<void> {
    let answer = () => {};
    const done = new Promise<void>((resolve) => {
      answer = resolve;
    });
    this.server.interceptor!.arrange(uid, name, { delay: () => done });
    await act().finally(answer);
  }

  /** The fields of each request of that name that the player has sent. */
  sent(uid: number, name: string): Record<string, any>[] {
    const { received } = this.server.interceptor!;
    return received.filter((each) => each.uid === uid && each.name === name).map(({ fields }) => fields);
  }

  close(): Promise<void> {
    return this.host.close();
  }

  /** Opens a page that is closed when the test ends. Otherwise old pages would slow down later tests. */
  private async newPlayer(size: Size, pace: Pace): Promise<Player> {
    const player = await this.host.newPlayer(size, pace);
    onTestFinished(async () => {
      await player.page.close();
      player.expectNoPageError();
    });
    const { host } = this;
    onTestFailed(() => this.replace(host));
    return player;
  }

  /** Starts a new server after a failure, so that a retried test does not find the changes of its first run. */
  private async replace(spoilt: GameHost): Promise<void> {
    if (this.host !== spoilt) return;
    this.host = await GameHost.open(process.env.PAGES!);
    await spoilt.close();
  }
}
