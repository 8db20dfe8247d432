/*
 * Checks the tools of `ScreenKit` on a real stage: busy buttons, cancelled waits, cleanup on
 * close, panels, lists, tabs and countdowns. The tests build screens from `Shop` or a bare
 * `BaseModule`, and use `reply` to decide when a pretended server answer arrives, so that a close
 * or a reopening can be placed before it. The screens share one stage, which is emptied after each
 * test.
 */
import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import type { ViewDescription } from '#engine/view/ViewDescription';
import { pb } from '#pb';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import * as net from '../net/net';
import { setServerClock } from '../net/serverClock';
import { viewOf } from '../view/viewOf';
import { BaseModule } from './BaseModule';

/**
 * The `const` type parameter keeps names such as 'btnSell' as literal types, so that the cells of
 * `Shop` have typed members.
 */
const square = <const More extends object>(x: number, more: More) =>
  ({ type: 'Box', props: { x, width: 40, height: 40, ...more } }) as const;

/**
 * The list has room for two rows of 200 by 40. In each row, x 0 to 40 holds a buy button with an
 * image on top, 40 to 80 a second node named `btnBuy`, 80 to 120 the sell button, and the rest is
 * bare.
 */
const ShopUI = {
  type: 'View',
  child: [
    { type: 'Clip', props: { var: 'tab0' } },
    { type: 'Clip', props: { var: 'tab1' } },
    { type: 'Clip', props: { var: 'tab2' } },
    { type: 'Box', props: { var: 'boxPage' } },
    {
      type: 'List',
      props: { var: 'list', width: 200, height: 80 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 200, height: 40 },
          child: [
            square(0, { var: 'btnBuy' }),
            square(0, { name: 'imgOverButton' }),
            square(40, { name: 'btnBuy' }),
            square(80, { var: 'btnSell' }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
const Shop = viewOf(ShopUI);

/** A promise that the test itself resolves or rejects. */
function reply() {
  let [resolve, reject] = [() => {}, (_: unknown) => {}];
  const promise = new Promise<void>((onResolve, onReject) => {
    [resolve, reject] = [onResolve, onReject];
  });
  return { promise, resolve, reject };
}
/**
 * A timeout fires only after the pending promise callbacks have run, so the effects of a settled
 * reply are visible after this.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeAll(() => stage.start(document.body));
afterEach(() => {
  for (const child of [...stage.children]) child.dispose();
  vi.useRealTimers();
});

test('a button stays busy until its reply, even if its screen is reopened and binds it again', async () => {
  const shop = stage.addChild(new Shop());
  const late = reply();
  // The `catch` is needed because closing the shop cancels this wait. The rejection still comes
  // only when `late` settles, so the button stays busy until then.
  const buy = vi.fn(() => shop.wait(late.promise).catch(() => {}));
  const bindAndTap = () => {
    shop.onClick(shop.tab0, () => buy());
    shop.tab0.event(Events.CLICK);
  };
  bindAndTap();
  shop.destroy();
  stage.addChild(shop);
  bindAndTap();
  expect(buy).toHaveBeenCalledTimes(1);
  late.resolve();
  await settle();
  bindAndTap();
  expect(buy).toHaveBeenCalledTimes(2);
});

describe.each(['resolve', 'reject'] as const)('if a reply %ss later', (outcome) => {
  test.each<[string, (screen: BaseModule, host: BaseModule) => unknown, boolean]>([
    ['is still open', () => {}, true],
    ['has closed', (screen) => screen.destroy(), false],
    ['lies in one that has closed', (_, host) => host.destroy(), false],
    ['was given a new datum', (screen) => screen.init(2), false],
    [
      'was closed and opened again',
      (screen, host) => {
        // Adding the screen again sets `closed` back to false, so only the changed `waitRound`
        // tells `wait` that the screen was closed in between.
        screen.destroy();
        host.addChild(screen);
      },
      false,
    ],
  ])('a screen that %s', async (_, meanwhile, isExpected) => {
    const host = stage.addChild(new BaseModule());
    const screen = host.addChild(new BaseModule());
    const late = reply();
    // True means that the outcome of the work itself came through. A cancelled wait gives false in
    // both outcomes, because the error thrown in `finally` replaces the result as well as the
    // reason 'refused'.
    const received = screen.wait(late.promise).then(
      () => true,
      (reason) => reason === 'refused',
    );
    meanwhile(screen, host);
    late[outcome]('refused');
    expect(await received).toBe(isExpected);
  });
});

test.each<[string, (host: BaseModule) => BaseModule]>([
  ['itself', (host) => host],
  ['a panel deep inside it', (host) => host.addChild(new Sprite()).addChild(new BaseModule())],
  [
    'a panel that it shows outside itself',
    (host) => {
      const panel = new BaseModule();
      // The panel becomes a child of the stage, so the walk through the host's children does not
      // reach it. It closes through the cleanup function that `showPanel` registers. With nothing
      // to preload, it is already open when this call returns.
      void host.showPanel(stage, panel);
      return panel;
    },
  ],
])('a screen that closes removes the listeners and timers of %s', (_, ownerIn) => {
  const held = () => [EventManager.listenerCount, stage.listenerCount, net.getListen().length, timer.count];
  const before = held();
  const host = stage.addChild(new BaseModule());
  // Without the default method, the cleanup has to work even for a screen whose override does not
  // call `super`.
  host.removeEventListeners = () => {};
  const owner = ownerIn(host);
  owner.onEvent(globalEvent.ITEM_BAG_CHANGE, () => {});
  owner.onClick(stage, () => {});
  net.listen(pb.sc_new_mail_notify, owner, () => {});
  owner.everySecond(() => {});
  // Each of the four calls above adds one entry to a different count: global events, stage
  // listeners, net listeners and timers.
  expect(held()).toEqual(before.map((count) => count + 1));
  host.destroy();
  expect(held()).toEqual(before);
});

test('a panel that is still loading does not replace a later one in the same box', async () => {
  const shop = stage.addChild(new Shop());
  const [slow, quick] = [new BaseModule(), new BaseModule()];
  const late = reply();
  slow.addPreLoad(late.promise);
  // The next `showPanel` closes `slow`, which cancels this wait. The rest of the first call is
  // then skipped, and its promise is rejected.
  const dropped = shop.showPanel(shop.boxPage, slow).catch(() => {});
  void shop.showPanel(shop.boxPage, quick);
  late.resolve();
  await dropped;
  expect(shop.boxPage.children).toEqual([quick]);
  // Closing has emptied the preloads of `slow`, so it appears at once and the check needs no
  // `await`.
  void shop.showPanel(shop.boxPage, slow);
  expect([shop.boxPage.children, quick.closed]).toEqual([[slow], true]);
});

test('a tap in a list runs the action of the tapped part, unless that is busy or disabled', async () => {
  const shop = stage.addChild(new Shop());
  const late = reply();
  const log: string[] = [];
  const goods = shop.bindList(shop.list, {
    render: (cell, item: string) => {
      cell.btnSell.disabled = item === 'rose';
    },
    taps: {
      btnBuy: (item) => {
        log.push(`buy ${item}`);
        // This promise never settles during the test, so a buy button stays busy once it was
        // tapped.
        return late.promise;
      },
      btnSell: (item) => log.push(`sell ${item}`),
    },
    onTap: (item) => log.push(`look at ${item}`),
  });
  goods.array = ['rose', 'lily'];
  expect(goods.cells).toMatchObject([{ dataSource: 'rose' }, { dataSource: 'lily' }]);
  const expectTaps = async (...taps: [column: number, row: number, expected: string[]][]) => {
    for (const [column, row, expected] of taps) {
      // Aims at the middle of a part: column 2 in row 1 gives x 100 and y 60, which is the sell
      // button of the second row.
      const position = stage.toPage(column * 40 + 20, row * 40 + 20);
      await userEvent.click(document.querySelector('canvas')!, { position });
      expect(log.splice(0)).toEqual(expected);
    }
  };
  await expectTaps(
    [0, 0, ['buy rose']],
    [0, 0, []],
    [1, 1, ['buy lily']],
    [2, 0, []],
    [2, 1, ['sell lily']],
    [4, 1, ['look at lily']],
  );
  // A button stays busy when its row moves: rose is now in the second row.
  goods.array = ['iris', 'rose'];
  // The first tap shows the reverse: iris can be bought in the row that rose has left, so the cell
  // itself is not blocked.
  await expectTaps([0, 0, ['buy iris']], [0, 1, []]);
});

test('a tap selects another tab, if that is allowed', () => {
  const shop = new Shop();
  const nodes = [shop.tab0, shop.tab1, shop.tab2];
  const shown: number[] = [];
  const tabs = shop.bindTabs(nodes, (index) => shown.push(index), { allow: (index) => index !== 2 });
  tabs.select(0);
  // Only the first tap on tab 1 has an effect. Tab 0 and the second tap on tab 1 hit the selected
  // tab, and `allow` refuses tab 2.
  for (const tapped of [0, 1, 1, 2]) nodes[tapped].event(Events.CLICK);
  expect([shown, tabs.index, nodes.map(({ index }) => index)]).toEqual([[0, 1], 1, [0, 1, 0]]);
});

test("a countdown uses the server's clock, replaces an earlier one of the label, and calls `done` once", () => {
  vi.useFakeTimers();
  const screen = stage.addChild(new BaseModule());
  const label = { text: '' };
  const done = vi.fn();
  setServerClock(1_000_000);
  screen.countDown(label, 1001, { done });
  // Replaces the countdown to 1001, which would otherwise call `done` within the next two seconds.
  // The server time is 1000 seconds, so 90 are left.
  screen.countDown(label, 1090, { done });
  expect(label.text).toBe('00:01:30');
  vi.advanceTimersByTime(2000);
  expect([label.text, done.mock.calls.length]).toEqual(['00:01:28', 0]);
  // The clock jumps to 5000 seconds, far beyond the end time. The label must stop at zero instead
  // of showing a negative time, and the later ticks must not call `done` again.
  setServerClock(5_000_000);
  vi.advanceTimersByTime(3000);
  expect([label.text, done.mock.calls.length]).toEqual(['00:00:00', 1]);

  // A countdown that starts itself again in `done` must not repeat endlessly if its end time has passed.
  screen.countDown(label, 1090, { done });
  vi.advanceTimersByTime(3000);
  expect(done).toHaveBeenCalledTimes(1);
});
