import type { Sprite } from '#engine/Sprite';
import { haveReacted } from '#engine/sight';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';

const DIMMED = 0xbbbbbb;
/**
 * In reaction times (see `engine/sight.ts`). After a reply that takes longer, the player may still be tapping the
 * button.
 */
const SLOW = 2;

interface Press {
  readonly time: number;
  /** Whether the player has tapped the same button again before the work ended. */
  isUrged: boolean;
}

/** Running work by action key, and the buttons that can start it: a single one, or those in all rows of a list. */
interface Desk {
  readonly working: Map<unknown, Press>;
  readonly buttons: Set<Sprite>;
}
const desks = new WeakMap<Sprite, Desk>();
const duties = new WeakMap<Sprite, { desk: Desk; subject: unknown }>();

/**
 * Sets what a tap on the button acts on, such as the id of the selected item. The button is then busy for each key
 * separately: while the reply for one item is late, it can be used for others. For buttons in a list, `owner` is the
 * list, because its cells are reused for other rows.
 */
export function serve(button: Sprite, subject: unknown, owner = button): void {
  const desk = desks.get(owner) ?? { working: new Map(), buttons: new Set() };
  desks.set(owner, desk);
  desk.buttons.add(button);
  const before = duties.get(button);
  // If the key changes during a tap, the player has selected something and may tap the button at once. After any
  // other change, taps are ignored until the player has had time to see it.
  if (owner === button && before && before.subject !== subject && !stage.lastTap?.isUnderWay)
    button.becomeNew();
  duties.set(button, { desk, subject });
  showBusy(button);
}

/**
 * Runs the work of a tap, unless earlier work of the same button is still running. Until the work ends, the button is
 * dimmed. So `busy(this.btnGet, () => net.sendAndWait(...))` sends one request, however often the button is tapped. A
 * new connection also frees the button, because replies to earlier requests may never come.
 */
export async function busy<Result>(button: Sprite, work: () => Promise<Result>): Promise<Result | undefined> {
  if (!duties.has(button)) serve(button, undefined);
  if (pressOn(button)) return undefined;
  const { desk, subject } = duties.get(button)!;
  const { working, buttons } = desk;
  const press = { time: performance.now(), isUrged: false };
  const free = () => {
    if (working.get(subject) === press) working.delete(subject);
    // After a slow reply, the player may still be tapping. Such a tap must not start the same work again.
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

/** Returns the tap whose work keeps the button busy, if any. */
function pressOn(button: Sprite): Press | undefined {
  const duty = duties.get(button);
  return duty?.desk.working.get(duty.subject);
}

function showBusy(button: Sprite): void {
  if (!button.container.destroyed) button.container.tint = pressOn(button) ? DIMMED : 0xffffff;
}

/**
 * Runs the action of a tap. If the action returns a promise, the node is busy until that settles, and a double tap
 * counts once, however fast the reply is. Actions that may be repeated quickly, such as suggesting another name,
 * return nothing.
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
 * Ignores the second tap of a double tap, even if the button has not changed. Call this while the first tap is handled,
 * if a second one would undo it, pay again, or skip a text that the player has not read yet.
 */
export function ignoreDoubleTap(): void {
  if (stage.lastTap) stage.lastTap.countsOnce = true;
}
