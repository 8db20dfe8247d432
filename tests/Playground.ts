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

  /** Enters as one who has come far in every feature, and has these fields besides. */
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

  /** Asks the server's door for tests. */
  control(action: string, fields: object): Promise<Response> {
    return this.host.control(action, fields);
  }

  /** Does something before the player's next request of that name is answered, however long that takes. */
  async beforeReply(uid: number, name: string, act: () => Promise<unknown>): Promise<void> {
    let answer = () => {};
    const done = new Promise<void>((resolve) => {
      answer = resolve;
    });
    this.server.interceptor!.arrange(uid, name, { until: () => done });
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

  /** Stays until the test ends: pages that nobody looks at any more would slow down the others. */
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

  /** A journey that is tried again must not find what its first try has done to the world. */
  private async replace(spoilt: GameHost): Promise<void> {
    if (this.host !== spoilt) return;
    this.host = await GameHost.open(process.env.PAGES!);
    await spoilt.close();
  }
}
