import { SCIENCE_OPENED } from '#rules/scienceTree';
import type { Player } from './Player';

export const SCIENCE = 'scienceTree.ScienceTreeModule';
const MOST_DRAGS = 8;

/** What a player's record holds who has, or has not, opened the science tree. */
export const treeOpened = (isOpen: boolean) => ({
  clientData: { values: { [SCIENCE_OPENED.id]: isOpen ? SCIENCE_OPENED.value : 0 } },
});

/** The tree stands in a far corner of the garden: the player drags the map there. */
export async function goToTree({ page }: Player): Promise<void> {
  await page.waitForFunction("game.where('scienceTree')");
  const { width, height } = page.viewportSize()!;
  const [x, y] = [width * 0.45, height * 0.3];
  for (let drags = 0; drags < MOST_DRAGS; drags++) {
    const tree = (await page.evaluate(() => window.game.where('scienceTree')))!;
    if (tree.x > width * 0.2 && tree.y > height * 0.15) return;
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + width * 0.3, y + height * 0.5, { steps: 6 });
    await page.mouse.up();
  }
  throw new Error('The map did not move to the science tree');
}
