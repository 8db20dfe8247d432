import { type Browser, chromium, type Page } from 'playwright-core';
import { GameServer } from '#server/core/GameServer';
import { BROWSER_ARGS, findBrowser } from '../tools/browser';
import { builtPages } from '../tools/pages';

/** A player at the real client, who acts as a hand does. */
export class Player {
  constructor(readonly page: Page) {}

  /** Taps in the middle of a thing, once it is to be seen. */
  async tap(path: string): Promise<void> {
    await this.page.waitForFunction((name) => window.game?.where(name), path);
    const box = await this.page.evaluate((name) => window.game.where(name)!, path);
    await this.page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
  }

  async waitForText(path: string, pattern: RegExp): Promise<string> {
    const found = await this.page.waitForFunction(
      ([name, source]) => {
        const text = window.game?.text(name) ?? '';
        return new RegExp(source).test(text) && text;
      },
      [path, pattern.source] as const,
    );
    return String(await found.jsonValue());
  }
}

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

  async enter(uid: number, size = { width: 1334, height: 750 }): Promise<Player> {
    const page = await this.browser.newPage({ viewport: size });
    page.on('pageerror', (error) => console.error('in the page:', error));
    await page.goto(`http://127.0.0.1:${this.server.port}/?uid=${uid}&auto`);
    return new Player(page);
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.stop();
  }
}
