/*
 * Checks that `BaseModule` closes once and in a fixed order for several kinds of screen, and that
 * a failed preload reaches `waitPreLoad`. `Screen` and the listeners write to one shared `log`,
 * and the first test compares the order of its entries.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { BaseModule } from './BaseModule';

const manager = {};
let log: string[] = [];

class Screen extends BaseModule {
  override removeEventListeners(): void {
    log.push(`released ${this.displayed}`);
    // Closes the screen again from within its own close. `closed` is already true by then, so this
    // returns at once instead of recursing.
    this.destroy();
  }
  protected override closeOver(): void {
    log.push(`over ${this.displayed}`);
    this.needOpenMod = 'task.TaskModule';
  }
}

beforeAll(() => stage.start(document.body));
beforeEach(() => {
  log = [];
  // For a pop-up, `destroy` only sends this event, so the listener has to do the closing.
  EventManager.on(globalEvent.CLOSE_DIALOG_MODULE, manager, (module: BaseModule) => {
    log.push('asked');
    module.closeMod();
  });
});
afterEach(() => void EventManager.offAllCaller(manager));

test('a screen closes only once, however it is closed', async () => {
  const screen = new Screen();
  screen.on(Events.CLOSE, manager, () => log.push(`closed for ${screen.needOpenMod}`));
  const closed = ['released true', 'over false', 'closed for task.TaskModule'];
  // The flags add up, since one screen goes through all rows: in the last row `isMod` is still
  // true, but `fullScreen` makes `destroy` close directly.
  const ways: [(screen: Screen) => void, string[]][] = [
    [() => {}, closed],
    [(each) => (each.isMod = true), ['asked', ...closed]],
    [(each) => (each.fullScreen = true), closed],
  ];
  for (const [arrange, expected] of ways) {
    log = [];
    arrange(screen);
    screen.init(5);
    screen.addPreLoad(Promise.resolve());
    stage.addChild(screen);
    timer.once(0, screen.addChild(new Sprite()), () => log.push('too late'));
    screen.destroy();
    screen.destroy();
    screen.closeMod();
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(log).toEqual(expected);
    expect(screen.preLength).toBe(0);
  }
});

test('`waitPreLoad` reports a failed preload, even if it failed earlier', async () => {
  const screen = new BaseModule();
  screen.addPreLoad(Promise.reject('gone'));
  await new Promise((resolve) => setTimeout(resolve, 10));
  await expect(screen.waitPreLoad()).rejects.toBe('gone');
});
