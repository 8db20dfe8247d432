import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';

const DIMMED = 0xbbbbbb;
/** What each button is for now, and for what it still works, with the press that asked for that. */
const served = new WeakMap<Sprite, unknown>();
const working = new WeakMap<Sprite, Map<unknown, object>>();

/**
 * Tells what the button is for from now on, where that is whatever the player has selected. It is then busy for each
 * by itself: while an answer for one is late, it serves the others.
 */
export function serve(button: Sprite, subject: unknown): void {
  served.set(button, subject);
  showBusy(button);
}

/**
 * Runs what a press on the button starts, unless an earlier press still waits for its end. Until then the button
 * is dimmed: `busy(this.btnGet, () => net.sendAndWait(...))` sends one request however often it is tapped.
 * A new connection frees it as well, since what was asked on the last one may never be answered.
 */
export async function busy<Result>(button: Sprite, work: () => Promise<Result>): Promise<Result | undefined> {
  if (isBusy(button)) return undefined;
  const subject = served.get(button);
  const presses = working.get(button) ?? new Map<unknown, object>();
  const press = {};
  const free = () => {
    if (presses.get(subject) === press) presses.delete(subject);
    if (!button.container.destroyed) showBusy(button);
  };
  working.set(button, presses.set(subject, press));
  showBusy(button);
  EventManager.once('screens_lost', press, free);
  try {
    return await work();
  } finally {
    EventManager.offAllCaller(press);
    free();
  }
}

const isBusy = (button: Sprite) => working.get(button)?.has(served.get(button)) ?? false;

function showBusy(button: Sprite): void {
  button.container.tint = isBusy(button) ? DIMMED : 0xffffff;
}

/**
 * Does what a tap on the node asks for. Where that returns a promise, the node is busy until it has settled, and a
 * double tap asks once, however soon the answer comes. What may well be asked for again and again, such as other
 * names to choose from, returns nothing, so that quick taps count each.
 */
export function tap(node: Sprite, act: () => unknown): void {
  if (isBusy(node)) return;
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
