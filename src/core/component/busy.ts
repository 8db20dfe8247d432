import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const DIMMED = 0xbbbbbb;
const working = new WeakSet<Sprite>();

/**
 * Runs what a press on the button starts, unless an earlier press still waits for its end. Until then the button
 * is dimmed: `busy(this.btnGet, () => net.sendAndWait(...))` sends one request however often it is tapped.
 */
export async function busy<Result>(button: Sprite, work: () => Promise<Result>): Promise<Result | undefined> {
  if (working.has(button)) return undefined;
  working.add(button);
  button.container.tint = DIMMED;
  try {
    return await work();
  } finally {
    working.delete(button);
    if (!button.container.destroyed) button.container.tint = 0xffffff;
  }
}

/**
 * Does what a tap on the node asks for. Where that returns a promise, the node is busy until it has settled, and a
 * double tap asks once, however soon the answer comes.
 */
export function tap(node: Sprite, act: () => unknown): void {
  if (working.has(node)) return;
  const result = act();
  if (!(result instanceof Promise)) return;
  countOnce();
  void busy(node, () => result);
}

/**
 * For a tap that the next one would undo, pay for again or follow before anybody could read: a double tap does it once.
 * Call it while the tap is dealt with.
 */
export function countOnce(): void {
  if (stage.lastTap) stage.lastTap.countsOnce = true;
}
