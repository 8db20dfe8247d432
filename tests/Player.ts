import type { Page } from 'playwright-core';

/** A player at the real client, who acts as a hand does. Things are named by the paths of `window.game`. */
export class Player {
  constructor(readonly page: Page) {}

  /** Signs in at a server for tests and waits until the player has arrived. */
  static async enter(page: Page, port: number, uid: number): Promise<Player> {
    page.on('pageerror', (error) => console.error('in the page:', error));
    await page.goto(`http://127.0.0.1:${port}/?uid=${uid}&auto`);
    await page.waitForFunction('window.game?.ready()');
    return new Player(page);
  }

  /** Taps in the middle of a thing, once it stands still and nothing lies over it. */
  async tap(path: string): Promise<void> {
    const place = await this.page.waitForFunction((name) => {
      const { seen } = window as { seen?: { x: number; y: number } | null };
      const now = window.game?.reach(name) ?? null;
      Object.assign(window, { seen: now });
      return now && seen && now.x === seen.x && now.y === seen.y && now;
    }, path);
    const { x, y } = (await place.jsonValue()) as { x: number; y: number };
    await this.page.mouse.click(x, y);
  }

  /** Types into a text field. */
  async write(path: string, text: string): Promise<void> {
    await this.tap(path);
    await this.page.keyboard.type(text);
  }

  async waitFor(path: string): Promise<void> {
    await this.page.waitForFunction((name) => window.game?.where(name), path);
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

  /** Waits until exactly these modules and dialogs are open, the topmost last. */
  async waitForModules(...names: string[]): Promise<void> {
    await this.page.waitForFunction((wanted) => window.game?.modules().join() === wanted, names.join());
  }

  open(name: string, datum?: unknown): Promise<void> {
    return this.page.evaluate(([module, data]) => window.game.open(module as string, data), [name, datum]);
  }
}
