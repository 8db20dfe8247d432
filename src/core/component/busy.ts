import type { Sprite } from '#engine/Sprite';
import { haveReacted } from '#engine/sight';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';

const DIMMED = 0xbbbbbb;
/** How many times as long as a reaction an answer takes that the player waits for. */
const SLOW = 2;

interface Press {
  readonly time: number;
  /** Whether the player has tapped there again before its end. */
  isUrged: boolean;
}

/** What a button, or all that do the same in a list's rows, still works for, with the presses that asked for it. */
interface Desk {
  readonly working: Map<unknown, Press>;
  readonly buttons: Set<Sprite>;
}
const desks = new WeakMap<Sprite, Desk>();
const duties = new WeakMap<Sprite, { desk: Desk; subject: unknown }>();

/**
 * Tells what the button is for from now on, where that is whatever the player has selected. It is then busy for each
 * by itself: while an answer for one is late, it serves the others. The buttons of a list's rows belong to that list,
 * since each soon serves another row.
 */
export function serve(button: Sprite, subject: unknown, owner = button): void {
  const desk = desks.get(owner) ?? { working: new Map(), buttons: new Set() };
  desks.set(owner, desk);
  desk.buttons.add(button);
  const before = duties.get(button);
  // What the player has selected surprises nobody, unlike what a reply or the clock has put there.
  if (owner === button && before && before.subject !== subject && !stage.lastTap?.isUnderWay)
    button.becomeNew();
  duties.set(button, { desk, subject });
  showBusy(button);
}

/**
 * Runs what a press on the button starts, unless an earlier press still waits for its end. Until then the button
 * is dimmed: `busy(this.btnGet, () => net.sendAndWait(...))` sends one request however often it is tapped.
 * A new connection frees it as well, since what was asked on the last one may never be answered.
 */
export async function busy<Result>(button: Sprite, work: () => Promise<Result>): Promise<Result | undefined> {
  if (!duties.has(button)) serve(button, undefined);
  if (pressOn(button)) return undefined;
  const { desk, subject } = duties.get(button)!;
  const { working, buttons } = desk;
  const press = { time: performance.now(), isUrged: false };
  const free = () => {
    if (working.get(subject) === press) working.delete(subject);
    // Whoever taps on at a slow button does not ask for the same once more.
    const isNew = press.isUrged && haveReacted(press.time, performance.now(), SLOW);
    for (const each of buttons) {
      showBusy(each);
      if (isNew && duties.get(each)!.subject === subject) each.becomeNew();
    }
  };
  working.set(subject, press);
  showBusy(button);
  EventManager.once('screens_lost', press, free);
  try {
    return await work();
  } finally {
    EventManager.offAllCaller(press);
    free();
  }
}

/** What the button is busy with. */
function pressOn(button: Sprite): Press | undefined {
  const duty = duties.get(button);
  return duty?.desk.working.get(duty.subject);
}

function showBusy(button: Sprite): void {
  if (!button.container.destroyed) button.container.tint = pressOn(button) ? DIMMED : 0xffffff;
}

/**
 * Does what a tap on the node asks for. Where that returns a promise, the node is busy until it has settled, and a
 * double tap asks once, however soon the answer comes. What may well be asked for again and again, such as other
 * names to choose from, returns nothing, so that quick taps count each.
 */
export function tap(node: Sprite, act: () => unknown): void {
  const press = pressOn(node);
  if (press) {
    press.isUrged = true;
    return;
  }
  const result = act();
  if (!(result instanceof Promise)) return;
  ignoreDoubleTap();
  void busy(node, () => result);
}

/**
 * For a tap that the next one would undo, pay for again or follow before anybody could read: a double tap does it once.
 * Call it while the tap is dealt with.
 */
export function ignoreDoubleTap(): void {
  if (stage.lastTap) stage.lastTap.countsOnce = true;
}
