import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { bindList, type ListBinding } from '../component/bindList';
import { tap } from '../component/busy';
import { offClick, onClick } from '../component/onClick';
import { ServerTicker } from '../component/ServerTicker';
import { type TabOptions, Tabs } from '../component/Tabs';
import { BC } from '../event/BC';
import { EventManager, type GlobalEventName, type GlobalHandler } from '../event/EventManager';
import { mayBeIgnored } from '../net/rejections';
import { serverTime } from '../net/serverClock';
import { StringUtils } from '../util/StringUtils';
import { cleanUp, cleanUpNow, onCleanup } from './lifetime';

/** What a wait fails with when nobody is there any more to go on. */
const DROPPED = { id: 0, desc: 'the screen that waited has closed' };
mayBeIgnored(DROPPED);

const MINUTE = 60000;

interface CountDownOptions {
  /** The text for the seconds that are left; "01:02:03" if left out. */
  format?: (left: number) => string;
  /** Runs when the count reaches zero; not for a time that had passed from the start. */
  done?: () => unknown;
}

/**
 * The tools that screens, dialogs and panels are written with. Handlers run with the screen as `this`. Whatever
 * reaches out of the screen ends when it, or the screen that it lies in, closes: events, timers, waits, and all
 * that it has taken as an owner (`net.listen`, holds, the currency bar). Taps on its own parts stay bound.
 */
export class ScreenKit extends Sprite {
  /** Set from a close until the screen is opened again. */
  closed = false;
  /** Counts how often the screen's waits were dropped. */
  private waitRound = 0;

  /** What a tap on the node does. The node is busy for as long as the promise that the action returns. */
  onClick(node: Sprite, act: () => unknown): void {
    onClick(node, this, act);
    if (!node.isWithin(this)) onCleanup(this, {}, () => offClick(node, this));
  }

  /**
   * The same for what spends, gives away or refuses without a question: whoever taps a reward away, or taps on where
   * another button was, does not mean it.
   */
  onDeliberateClick(node: Sprite, act: () => unknown): void {
    node.isDeliberate = true;
    this.onClick(node, act);
  }

  /** What a tap on the button does, and as well the enter key in the text field that it belongs to. */
  onClickOrEnter(button: Sprite, field: Sprite, act: () => unknown): void {
    this.onClick(button, act);
    field.on(Events.ENTER, this, tap, [button, () => act.call(this)]);
  }

  /** Hears a global event. */
  onEvent<Name extends GlobalEventName>(name: Name, handler: GlobalHandler<Name>): void {
    BC.addEvent(this, EventManager, name, this, handler);
  }

  /** Runs when what counts by the day may be out of date: news have been missed, or a day has begun. */
  onStale(refresh: () => unknown): void {
    this.onEvent('news_missed', refresh);
    this.onEvent('day_began', refresh);
  }

  /** Runs once a minute, for what others change and nobody tells of: who is online, what a member has given. */
  everyMinute(refresh: () => unknown): void {
    const clock = {};
    timer.loop(MINUTE, clock, () => refresh.call(this));
    onCleanup(this, clock, () => timer.clearAll(clock));
  }

  /**
   * Gives the work's result, unless the screen has closed or was opened anew meanwhile: then it fails silently, so
   * that the lines after it do not run. What must happen in any case, to a store or a reward, belongs in the work.
   */
  wait<Result>(work: Promise<Result>): Promise<Result> {
    const round = this.waitRound;
    return work.finally(() => {
      if (this.closed || round !== this.waitRound) throw DROPPED;
    });
  }

  dropWaits(): void {
    this.waitRound++;
  }

  bindList<Cell extends Sprite, Item>(list: List<Cell>, binding: ListBinding<Cell, Item>): List<Cell, Item> {
    return bindList(list, binding, this);
  }

  /** None is chosen until `select` is called. */
  bindTabs<Tab extends Sprite>(
    nodes: readonly Tab[],
    show: (index: number) => unknown,
    options?: TabOptions<Tab>,
  ): Tabs<Tab> {
    return new Tabs(nodes, (index) => show.call(this, index), options);
  }

  /** Shows the time left until a second of the server's clock, in place of what the label counted before. */
  countDown(label: { text: string | number }, endTime: number, options: CountDownOptions = {}): void {
    const { format = StringUtils.getDateStr, done } = options;
    const wasRunning = endTime > serverTime();
    this.tickFor(label, (now) => {
      label.text = format(Math.max(0, endTime - now));
      if (now < endTime) return;
      this.stopCountDown(label);
      if (wasRunning) done?.call(this);
    });
  }

  stopCountDown(label: object): void {
    cleanUpNow(this, label);
  }

  /** Tells the server's time at once, and then at each new second of it. */
  everySecond(handler: (now: number) => unknown): void {
    this.tickFor(handler, (now) => handler.call(this, now));
  }

  override dispose(): void {
    this.releaseAll();
    super.dispose();
  }

  /** Ends what this screen and the panels that lie in it have begun. */
  protected releaseAll(node: Sprite = this): void {
    if (node instanceof ScreenKit) {
      node.dropWaits();
      BC.removeEvent(node);
    }
    cleanUp(node);
    for (const child of [...node.children]) this.releaseAll(child);
  }

  private tickFor(thing: object, tell: (now: number) => void): void {
    cleanUpNow(this, thing);
    const ticker = new ServerTicker(tell);
    onCleanup(this, thing, () => ticker.stop());
    ticker.start();
  }
}
