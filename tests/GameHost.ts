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
/** Half the size of the design, so that it is drawn faster. */
export const SMALL: Size = { width: 667, height: 375 };

/** A game server with the control API for tests, and a browser. */
export class GameHost {
  private constructor(
    readonly server: GameServer,
    readonly browser: Browser,
  ) {}

  /** Starts both. `pages` is the folder of the built client. */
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

  /** Opens an empty page for a new player. Pages of different players share no data. */
  async newPlayer(viewport: Size, pace: Pace): Promise<Player> {
    // Stops the animation of the splash screen, which would slow down the start of the game.
    const page = await this.browser.newPage({ viewport, reducedMotion: 'reduce' });
    // Long, since fights are slow on a busy machine. Only tests that fail wait this long.
    page.setDefaultTimeout(90_000);
    await page.addInitScript(setPace, pace);
    if (pace.delay) await delayMessages(page, pace.delay);
    return new Player(page);
  }

  /** Sends a request to the server's control API for tests. */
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
