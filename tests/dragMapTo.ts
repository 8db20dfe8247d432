/*
 * Pulls the map down and to the right with the mouse until the wanted node has come in from the
 * edge.
 */
import type { Player } from './Player';

const MOST_DRAGS = 8;

/** Drags the map until a node in its upper left corner is visible. */
export async function dragMapTo({ page }: Player, path: string): Promise<void> {
  await page.waitForFunction((thing) => window.game.where(thing), path);
  const { width, height } = page.viewportSize()!;
  const [x, y] = [width * 0.45, height * 0.3];
  for (let drags = 0; drags < MOST_DRAGS; drags++) {
    const place = (await page.evaluate((thing) => window.game.where(thing), path))!;
    // In a viewport of 1000 by 600 the node has to lie beyond x 200 and y 90.
    if (place.x > width * 0.2 && place.y > height * 0.15) return;
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + width * 0.3, y + height * 0.5, { steps: 6 });
    await page.mouse.up();
  }
  throw new Error(`The map did not move to ${path}`);
}
