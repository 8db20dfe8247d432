/*
 * Two browser pages on one game server meet in the same garden, and each test step is done in one
 * page and watched in the other. Positions come from `window.game.where`, so movement is judged by
 * numbers and not by pictures.
 */
import { afterAll, beforeAll, test } from 'vitest';
import type { Player } from './Player';
import { Playground } from './Playground';

const [ONE, OTHER] = [51, 52];
/** The player in whose garden they meet. */
const NEIGHBOUR = 990001;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const visit = ({ page }: Player, x: number) =>
  page.evaluate(([uid, left]) => window.game.visit(uid, { x: left, y: 420 }), [NEIGHBOUR, x] as const);
const placeOf = ({ page }: Player, path: string) => page.evaluate((name) => window.game.where(name)!.x, path);
const hasMovedRight = ({ page }: Player, path: string, start: number) =>
  page.waitForFunction(([name, x]) => window.game.where(name)!.x > x + 20, [path, start] as const);

test('two players meet, see each other fly about and part', async () => {
  const [one, other] = await Promise.all([playground.enter(ONE), playground.enter(OTHER)]);
  await Promise.all([visit(one, 700), visit(other, 860)]);
  const seen = `people.${OTHER}`;
  await other.waitFor(`people.${ONE}`);
  await one.waitFor(seen);

  // The start is read before the mouse moves. Read later, it could already include part of the
  // flight.
  const start = await placeOf(one, seen);
  const { mouse } = other.page;
  await mouse.move(133, 293);
  await mouse.down();
  await mouse.move(165, 293, { steps: 3 });
  // The button stays down until the mover's own page shows more than 20 pixels of progress.
  await hasMovedRight(other, 'player', await placeOf(other, 'player'));
  await mouse.up();
  await hasMovedRight(one, seen, start);

  await other.page.close();
  await one.page.waitForFunction((path) => !window.game.where(path), seen);
});
