import { errors, type Page } from 'playwright-core';

const SKIP = 'story.movie.btnSkip';
/** Long, since the first player has to wait until the server has generated all pictures. */
const LONGEST_START = 240_000;

interface Place {
  x: number;
  y: number;
}

/** A player who uses the real client by mouse and keyboard. Nodes are named by the paths of `window.game`. */
export class Player {
  private firstError?: Error;
  /** The last error in the page's console. It can explain a failed wait, such as for a start-up step. */
  private lastLogged?: string;
  /** Rejects with the first error of the page, so that no wait continues after it. */
  private readonly broken: Promise<never>;

  constructor(readonly page: Page) {
    this.broken = new Promise((_, reject) => {
      page.once('pageerror', (error) => {
        this.firstError = new Error(`The page threw ${error.stack || error.message}`);
        reject(this.firstError);
      });
    });
    this.broken.catch(() => {});
    page.on('console', (line) => {
      if (line.type() === 'error') this.lastLogged = line.text();
    });
  }

  /** Signs in at a server for tests and waits until the player has arrived. */
  async enter(address: string, uid: number): Promise<void> {
    await this.page.goto(`${address}?uid=${uid}&auto`);
    const arrival = this.page.waitForFunction('window.game?.ready()', undefined, { timeout: LONGEST_START });
    await this.until(arrival, 'The player did not arrive');
  }

  expectNoPageError(): void {
    if (this.firstError) throw this.firstError;
  }

  /** Taps the middle of a node, once it has stopped moving and nothing covers it. */
  async tap(path: string): Promise<void> {
    const { x, y } = await this.reach(path);
    await this.page.mouse.click(x, y);
  }

  /** Taps a point of the page, once the node there has been visible long enough to take taps. */
  async tapPlace(x: number, y: number): Promise<void> {
    const seen = this.page.waitForFunction((place) => window.game.takesTap(place), { x, y });
    await this.until(seen, `What lies at ${x}, ${y} took no tap`);
    await this.page.mouse.click(x, y);
  }

  /** Taps a node twice, with no time for a reply in between. */
  async tapTwice(path: string): Promise<void> {
    const { x, y } = await this.reach(path);
    await this.page.mouse.dblclick(x, y);
  }

  /** Presses the mouse on a node. `page.mouse.up()` releases it. */
  async press(path: string): Promise<void> {
    const { x, y } = await this.reach(path);
    await this.page.mouse.move(x, y);
    await this.page.mouse.down();
  }

  /** Types into a text field. */
  async write(path: string, text: string): Promise<void> {
    await this.tap(path);
    await this.page.keyboard.type(text);
  }

  async waitFor(path: string): Promise<void> {
    const seen = this.page.waitForFunction((name) => window.game?.where(name), path);
    await this.until(seen, `${path} did not show`, path);
  }

  async waitUntilGone(path: string): Promise<void> {
    const gone = this.page.waitForFunction((name) => !window.game.where(name), path);
    await this.until(gone, `${path} did not go`);
  }

  async waitForText(path: string, pattern: RegExp): Promise<string> {
    const found = this.page.waitForFunction(
      ([name, source]) => {
        const text = window.game?.text(name) ?? '';
        return new RegExp(source).test(text) && text;
      },
      [path, pattern.source] as const,
    );
    return String(await (await this.until(found, `${path} did not show ${pattern}`, path)).jsonValue());
  }

  /** Waits until exactly these modules and dialogs are open, the topmost last. */
  async waitForModules(...names: string[]): Promise<void> {
    const open = this.page.waitForFunction((all) => window.game?.modules().join() === all, names.join());
    await this.until(open, `The screens did not become [${names}]`);
  }

  /**
   * Waits until the page has received the notices sent so far, and the replies to its requests. After a refusal, for
   * example, some screens load their data again, and ignore taps until then.
   */
  async catchUp(): Promise<void> {
    await this.page.evaluate(() => window.game.catchUp());
  }

  /** Waits until nothing has loaded or moved for some frames. */
  async settle(frames = 3): Promise<void> {
    const calm = this.page.waitForFunction(([since, wanted]) => window.game?.calmFrames(since) >= wanted, [
      await this.page.evaluate(() => performance.now()),
      frames,
    ] as const);
    await this.until(calm, 'The page did not come to rest');
  }

  /** Skips all stories until an expression is true in the page. */
  async skipStoriesUntil(expression: string): Promise<void> {
    for (;;) {
      const next = this.page.waitForFunction(`(${expression}) ? 'there' : game.reachStill('${SKIP}')`);
      const place = await (await this.until(next, `The stories did not lead to ${expression}`)).jsonValue();
      if (place === 'there') return;
      const { x, y } = place as Place;
      await this.page.mouse.click(x, y);
    }
  }

  /**
   * Closes dialogs about rewards and new levels until an expression is true in the page. They ignore taps until they
   * are fully open, so it taps repeatedly.
   */
  async closeBoxesUntil(expression: string): Promise<void> {
    for (;;) {
      const next = this.page.waitForFunction(`(${expression}) ? 'there' : game.where('dialog')`);
      if ((await (await this.until(next, `No box led to ${expression}`)).jsonValue()) === 'there') return;
      await this.page.mouse.click(5, 5, { delay: 50 });
    }
  }

  /** Waits for the dialog that shows a reward, and closes it. */
  async takeReward(): Promise<void> {
    await this.waitFor('dialog.boxBand');
    await this.closeBoxesUntil("!game.where('dialog.boxBand')");
  }

  open(name: string, datum?: unknown): Promise<void> {
    return this.page.evaluate(([module, data]) => window.game.open(module as string, data), [name, datum]);
  }

  /** Takes a screenshot as PNG, also of pages that do not draw while tests run. */
  async picture(): Promise<Buffer> {
    await this.page.evaluate(() => window.game.drawOnce());
    const session = await this.page.context().newCDPSession(this.page);
    const { data } = await session.send('Page.captureScreenshot', { optimizeForSpeed: true });
    await session.detach();
    return Buffer.from(data, 'base64');
  }

  private async reach(path: string): Promise<Place> {
    const still = this.page.waitForFunction((name) => window.game?.reachStill(name), path);
    return (await (await this.until(still, `${path} could not be tapped`, path)).jsonValue())!;
  }

  /** Returns the result of a wait. After a timeout, throws an error that describes what the page shows instead. */
  private async until<Value>(wait: Promise<Value>, failure: string, path?: string): Promise<Value> {
    try {
      return await Promise.race([wait, this.broken]);
    } catch (error) {
      if (!(error instanceof errors.TimeoutError)) throw error;
      const state = await this.page.evaluate((name) => window.game?.describe(name), path);
      const logged = this.lastLogged ? `; last logged error: ${this.lastLogged}` : '';
      throw new Error(`${failure}: ${state ?? 'the game has not started'}${logged}`);
    }
  }
}
