import { hasTimeToReact } from '#engine/reactionTime';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';

const DIMMED = 0xbbbbbb;
/**
 * Number of reaction times (see `engine/reactionTime.ts`) after which a reply counts as slow. The player may then still
 * be tapping the button.
 */
const SLOW_REPLY = 2;

interface PendingTap {
  readonly time: number;
  /** Whether the player has tapped the same button again before the work ended. */
  wasRepeated: boolean;
}

/** Busy state of a button, or of all buttons in a list. */
interface BusyState {
  /** The taps whose work is still running, by action key (see `setActionKey`). */
  readonly running: Map<unknown, PendingTap>;
  readonly buttons: Set<Sprite>;
}
const busyStates = new WeakMap<Sprite, BusyState>();
const buttonActions = new WeakMap<Sprite, { state: BusyState; key: unknown }>();

/**
 * Sets what a tap on the button acts on, such as the id of the selected item. The button is then busy for each key
 * separately: while the reply for one item is late, it can be used for others. For buttons in a list, `owner` is the
 * list, because its cells are reused for other rows.
 */
export function setActionKey(button: Sprite, key: unknown, owner = button): void {
  const state = busyStates.get(owner) ?? { running: new Map(), buttons: new Set() };
  busyStates.set(owner, state);
  state.buttons.add(button);
  const before = buttonActions.get(button);
  // If the key changes during a tap, the player has selected something and may tap the button at once. After any
  // other change, taps are ignored until the player has had time to see it.
  if (owner === button && before && before.key !== key && !stage.lastTap?.isBeingHandled)
    button.markChanged();
  buttonActions.set(button, { state, key });
  showBusy(button);
}

/**
 * Runs the work of a tap, unless earlier work of the same button is still running. Until the work ends, the button is
 * dimmed. So `busy(this.btnGet, () => net.sendAndWait(...))` sends one request, however often the button is tapped. A
 * new connection also frees the button, because replies to earlier requests may never come.
 */
export async function busy<Result>(button: Sprite, work: () => Promise<Result>): Promise<Result | undefined> {
  if (!buttonActions.has(button)) setActionKey(button, undefined);
  if (pendingTapOf(button)) return undefined;
  const { state, key } = buttonActions.get(button)!;
  const { running, buttons } = state;
  const pendingTap = { time: performance.now(), wasRepeated: false };
  const release = () => {
    if (running.get(key) === pendingTap) running.delete(key);
    // After a slow reply, the player may still be tapping. Such a tap must not start the same work again.
    const isNew = pendingTap.wasRepeated && hasTimeToReact(pendingTap.time, performance.now(), SLOW_REPLY);
    for (const each of buttons) {
      showBusy(each);
      if (isNew && buttonActions.get(each)!.key === key) each.markChanged();
    }
  };
  running.set(key, pendingTap);
  showBusy(button);
  EventManager.once('reconnect_closes_screens', pendingTap, release);
  try {
    return await work();
  } finally {
    EventManager.offAllCaller(pendingTap);
    release();
  }
}

/** Returns the tap whose work keeps the button busy, if any. */
function pendingTapOf(button: Sprite): PendingTap | undefined {
  const action = buttonActions.get(button);
  return action?.state.running.get(action.key);
}

function showBusy(button: Sprite): void {
  if (!button.container.destroyed) button.container.tint = pendingTapOf(button) ? DIMMED : 0xffffff;
}

/**
 * Runs the action of a tap. If the action returns a promise, the node is busy until the promise settles, and a double
 * tap counts once, however fast the reply is. Actions that may be repeated quickly, such as suggesting another name,
 * must not return a promise.
 */
export function handleTap(node: Sprite, act: () => unknown): void {
  const pendingTap = pendingTapOf(node);
  if (pendingTap) {
    pendingTap.wasRepeated = true;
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
  if (stage.lastTap) stage.lastTap.ignoresRepeat = true;
}
