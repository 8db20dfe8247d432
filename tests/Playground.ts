import { type Browser, chromium, type Page } from 'playwright-core';
import { onTestFinished } from 'vitest';
import { GameServer } from '#server/core/GameServer';
import { BROWSER_ARGS, findBrowser } from '../tools/browser';
import { builtPages } from '../tools/pages';
import { Player } from './Player';

/** Half as large as the design, which is drawn sooner. */
const SMALL = { width: 667, height: 375 };

/** A game server and a browser for one file of journeys. */
export class Playground {
  private constructor(
    readonly server: GameServer,
    private readonly browser: Browser,
  ) {}

  static async open(): Promise<Playground> {
    const server = await GameServer.start({ control: true, pages: builtPages(process.env.PAGES!, true) });
    const browser = await chromium.launch({ executablePath: findBrowser(), args: BROWSER_ARGS });
    return new Playground(server, browser);
  }

  /** Stays until the test ends: pages that nobody looks at any more would slow down the others. */
  async enter(uid: number, size = SMALL): Promise<Player> {
    const player = await Player.enter(await this.newPage(size), this.server.port, uid);
    onTestFinished(() => player.page.close());
    return player;
  }

  /** Opens the game's own address, where players sign in themselves. */
  async visit(prepare?: (page: Page) => Promise<void>): Promise<Player> {
    const page = await this.newPage(SMALL);
    page.on('pageerror', (error) => console.error('in the page:', error));
    await prepare?.(page);
    await page.goto(`http://127.0.0.1:${this.server.port}/`);
    return new Player(page);
  }

  /** Without a graphics card every frame is work, so pages draw only as many as a player would forgive. */
  private async newPage(viewport: { width: number; height: number }): Promise<Page> {
    const page = await this.browser.newPage({ viewport });
    page.setDefaultTimeout(60000);
    await page.addInitScript(() => {
      const drawNext = window.requestAnimationFrame.bind(window);
      window.requestAnimationFrame = (draw) => window.setTimeout(() => drawNext(draw), 35);
    });
    return page;
  }

  /** Asks the server's door for tests. */
  control(action: string, fields: object): Promise<Response> {
    const body = JSON.stringify(fields);
    return fetch(`http://127.0.0.1:${this.server.port}/control/${action}`, { method: 'POST', body });
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.stop();
  }
}
