import type { Browser, Page } from 'playwright-core';
import { GameServer } from '#server/core/GameServer';
import { launchBrowser } from '../tools/browser';
import { builtPages } from '../tools/pages';
import { sharedPainter } from '../tools/sharedPainter';
import { Player } from './Player';
import { type Pace, setPace } from './pace';

export interface Size {
  width: number;
  height: number;
}

export const DESIGN: Size = { width: 1334, height: 750 };
export const WIDE: Size = { width: 1624, height: 750 };
/** Half as large as the design, which is drawn sooner. */
export const SMALL: Size = { width: 667, height: 375 };

/** A game server with its doors open, and a browser to visit it with. */
export class GameHost {
  private constructor(
    readonly server: GameServer,
    readonly browser: Browser,
  ) {}

  /** Serves the client that was built into that folder. */
  static async open(pages: string): Promise<GameHost> {
    const [server, browser] = await Promise.all([
      GameServer.start({ control: true, pages: builtPages(pages, true), painter: sharedPainter() }),
      launchBrowser(),
    ]);
    return new GameHost(server, browser);
  }

  get address(): string {
    return `http://127.0.0.1:${this.server.port}/`;
  }

  /** Somebody before an empty page, who shares nothing with the other players. */
  async newPlayer(viewport: Size, pace: Pace): Promise<Player> {
    // The splash then stands still while the game starts.
    const page = await this.browser.newPage({ viewport, reducedMotion: 'reduce' });
    // A busy machine takes its time over a fight, and only a test that fails needs all of it.
    page.setDefaultTimeout(90_000);
    await page.addInitScript(setPace, pace);
    if (pace.delay) await delayMessages(page, pace.delay);
    return new Player(page);
  }

  /** Asks the server's door for tests. */
  async control(action: string, fields: object): Promise<Response> {
    const body = JSON.stringify(fields);
    const response = await fetch(`${this.address}control/${action}`, { method: 'POST', body });
    if (!response.ok) throw new Error(`control/${action}: ${await response.text()}`);
    return response;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.stop();
  }
}

function delayMessages(page: Page, delay: number): Promise<void> {
  return page.routeWebSocket(/\/game/, (client) => {
    const server = client.connectToServer();
    client.onMessage((message) => void setTimeout(() => server.send(message), delay));
    server.onMessage((message) => void setTimeout(() => client.send(message), delay));
  });
}
