import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { bindList, type ListBinding } from '../component/bindList';
import { handleTap } from '../component/busy';
import { offClick, onClick } from '../component/onClick';
import { ServerTicker } from '../component/ServerTicker';
import { type TabOptions, Tabs } from '../component/Tabs';
import { BC } from '../event/BC';
import { EventManager, type GlobalEventName, type GlobalHandler } from '../event/EventManager';
import { allowUnhandled } from '../net/rejections';
import { serverTime } from '../net/serverClock';
import { StringUtils } from '../util/StringUtils';
import { cleanUp, cleanUpNow, onCleanup } from './lifetime';

/** `wait` rejects with this error if the screen has closed or was opened again in the meantime. */
const WAIT_CANCELLED = { id: 0, desc: 'the screen that waited has closed' };
allowUnhandled(WAIT_CANCELLED);

const MINUTE = 60000;

interface CountDownOptions {
  /** Formats the remaining seconds. By default, they look like "01:02:03". */
  format?: (left: number) => string;
  /** Called when the countdown reaches zero. Not called if the end time had already passed at the start. */
  done?: () => unknown;
}

/**
 * Tools for writing screens, dialogs and panels. Handlers run with the screen as `this`. When the screen or a screen
 * that contains it closes, its global listeners, timers and waits end. So does everything that was started with the
 * screen as its owner, such as `net.listen`. Click handlers on the screen's own nodes stay.
 */
export class ScreenKit extends Sprite {
  /** True from a close until the screen is opened again. */
  closed = false;
  /** Increases whenever the current waits are cancelled. `wait` compares it before and after the work. */
  private waitRound = 0;

  /** Sets the action for taps on the node. If it returns a promise, the node is busy until the promise settles. */
  onClick(node: Sprite, act: () => unknown): void {
    onClick(node, this, act);
    if (!node.isWithin(this)) onCleanup(this, {}, () => offClick(node, this));
  }

  /**
   * Like `onClick`, for buttons that spend, give away or refuse something without a confirmation. Ignores a tap that
   * the player has probably aimed at something else that was in the same place before, such as a reward.
   */
  onDeliberateClick(node: Sprite, act: () => unknown): void {
    node.isDeliberate = true;
    this.onClick(node, act);
  }

  /** Runs the action after a tap on the button, and after the enter key in the text field. */
  onClickOrEnter(button: Sprite, field: Sprite, act: () => unknown): void {
    this.onClick(button, act);
    field.on(Events.ENTER, this, handleTap, [button, () => act.call(this)]);
  }

  /** Listens to a global event until the screen closes. */
  onEvent<Name extends GlobalEventName>(name: Name, handler: GlobalHandler<Name>): void {
    BC.addEvent(this, EventManager, name, this, handler);
  }

  /** Calls `refresh` when a new day begins and after a lost connection, because daily counts may then be outdated. */
  onStale(refresh: () => unknown): void {
    this.onEvent('reconnected', refresh);
    this.onEvent('day_began', refresh);
  }

  /**
   * Calls `refresh` once a minute. For data that other players change without a push message, such as who is online.
   */
  everyMinute(refresh: () => unknown): void {
    const clock = {};
    timer.loop(MINUTE, clock, () => refresh.call(this));
    onCleanup(this, clock, () => timer.clearAll(clock));
  }

  /**
   * Returns the result of the work. If the screen has closed or was opened again in the meantime, the promise is
   * rejected instead, so that the code after it does not run. Nothing reports this rejection. Code that has to run in
   * any case, such as the update of a store, belongs in the work itself.
   */
  wait<Result>(work: Promise<Result>): Promise<Result> {
    const round = this.waitRound;
    return work.finally(() => {
      if (this.closed || round !== this.waitRound) throw WAIT_CANCELLED;
    });
  }

  cancelWaits(): void {
    this.waitRound++;
  }

  bindList<Cell extends Sprite, Item>(list: List<Cell>, binding: ListBinding<Cell, Item>): List<Cell, Item> {
    return bindList(list, binding, this);
  }

  /** Makes the nodes a row of tabs. A tap selects one and calls `show` with its index. At first, none is selected. */
  bindTabs<Tab extends Sprite>(
    nodes: readonly Tab[],
    show: (index: number) => unknown,
    options?: TabOptions<Tab>,
  ): Tabs<Tab> {
    return new Tabs(nodes, (index) => show.call(this, index), options);
  }

  /**
   * Shows the time that is left until `endTime`, which is in seconds of the server's clock. Replaces an earlier
   * countdown of the same label.
   */
  countDown(label: { text: string | number }, endTime: number, options: CountDownOptions = {}): void {
    const { format = StringUtils.getDateStr, done } = options;
    const wasRunning = endTime > serverTime();
    this.startTicker(label, (now) => {
      label.text = format(Math.max(0, endTime - now));
      if (now < endTime) return;
      this.stopCountDown(label);
      if (wasRunning) done?.call(this);
    });
  }

  stopCountDown(label: object): void {
    cleanUpNow(this, label);
  }

  /** Calls the handler with the server time: at once, and then at each new second. */
  everySecond(handler: (now: number) => unknown): void {
    this.startTicker(handler, (now) => handler.call(this, now));
  }

  override dispose(): void {
    this.releaseAll();
    super.dispose();
  }

  /** Removes the listeners and timers of this screen and of all panels inside it, and cancels their waits. */
  protected releaseAll(node: Sprite = this): void {
    if (node instanceof ScreenKit) {
      node.cancelWaits();
      BC.removeEvent(node);
    }
    cleanUp(node);
    for (const child of [...node.children]) this.releaseAll(child);
  }

  private startTicker(key: object, onSecond: (now: number) => void): void {
    cleanUpNow(this, key);
    const ticker = new ServerTicker(onSecond);
    onCleanup(this, key, () => ticker.stop());
    ticker.start();
  }
}
