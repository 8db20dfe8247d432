/*
 * Checks how a button behaves while the work of a tap is running, partly by calling `busy`
 * directly and partly through the stage's handling of taps. Promises that settle by hand or after
 * a timer play the replies. The two tests that wait for taps to be accepted set `reaction.time` to
 * 50 and finish by setting it to negative infinity. The first of them starts the stage, and the
 * next one adds its button to the same stage without starting it.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { Events } from '#engine/Events';
import { reaction } from '#engine/reactionTime';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { EventManager } from '../event/EventManager';
import { busy, handleTap, setActionKey } from './busy';

test('a button runs one action at a time, and works again after a failure', async () => {
  const button = new Sprite();
  const ends: ((failed: boolean) => void)[] = [];
  const work = vi.fn(
    () =>
      new Promise<string>((resolve, reject) =>
        ends.push((failed) => (failed ? reject('no') : resolve('yes'))),
      ),
  );
  const first = busy(button, work);
  // Returns without calling `work`, so `ends[1]` belongs to the press after the failure.
  expect(await busy(button, work)).toBeUndefined();
  ends[0](true);
  await expect(first).rejects.toBe('no');
  const second = busy(button, work);
  ends[1](false);
  expect(await second).toBe('yes');
  expect(work).toHaveBeenCalledTimes(2);
});

test('a button that acts on the selected item is busy for each item separately', () => {
  const button = new Sprite();
  const asked: string[] = [];
  const ask = (name: string) => {
    setActionKey(button, name);
    void busy(button, () => {
      asked.push(name);
      return new Promise(() => {});
    });
  };
  // The promises never settle, so `rose` is still running when it comes round again and is
  // skipped.
  for (const name of ['rose', 'lily', 'rose']) ask(name);
  expect(asked).toEqual(['rose', 'lily']);
});

test('a button ignores taps for a moment if a reply has changed its action, but not if a tap has', async () => {
  void stage.start(document.body);
  const [row, button] = [0, 100].map((x) => {
    const node = stage.addChild(new Sprite()).size(50, 50).pos(x, 0);
    node.mouseEnabled = true;
    return node;
  });
  setActionKey(button, 'rose');
  // This key change happens while a tap is being handled, so the button accepts taps at once. The
  // change to `tulip` below happens outside a tap and blocks them.
  row.on(Events.CLICK, null, () => setActionKey(button, 'lily'));
  reaction.time = 50;
  const takesTap = () => stage.takesTap({ x: 110, y: 10 });
  await vi.waitUntil(takesTap);
  await userEvent.click(stage.canvas, { position: stage.toPage(10, 10) });
  expect(takesTap()).toBe(true);
  setActionKey(button, 'lily');
  expect(takesTap()).toBe(true);
  setActionKey(button, 'tulip');
  expect(takesTap()).toBe(false);
  await vi.waitUntil(takesTap);
  reaction.time = Number.NEGATIVE_INFINITY;
});

test('a player who keeps tapping a slow button does not start the action again when the reply comes', async () => {
  const button = stage.addChild(new Sprite()).size(50, 50).pos(200, 0);
  button.mouseEnabled = true;
  reaction.time = 50;
  const takesTap = () => stage.takesTap({ x: 210, y: 10 });
  for (const taps of [1, 2]) {
    await vi.waitUntil(takesTap);
    const answer = new Promise((resolve) => setTimeout(resolve, 150));
    // In the second round, the repeated call only sets `wasRepeated`. The reply takes 150 ms,
    // longer than two reaction times of 50, so the release then blocks taps for a moment.
    for (let count = 0; count < taps; count++) handleTap(button, () => answer);
    await answer;
    await Promise.resolve();
    expect([taps, takesTap()]).toEqual([taps, taps === 1]);
  }
  await vi.waitUntil(takesTap);
  reaction.time = Number.NEGATIVE_INFINITY;
});

test('a button whose reply was lost works again on the next connection', async () => {
  const button = new Sprite();
  const ends: (() => void)[] = [];
  const press = () => busy(button, () => new Promise<void>((resolve) => ends.push(resolve)));
  const lost = press();
  EventManager.event('reconnect_closes_screens');
  void press();
  // The late end of the lost work must not free the button, because the running entry now belongs
  // to the second press. The third press is therefore ignored, which leaves two calls.
  ends[0]();
  await lost;
  void press();
  expect(ends).toHaveLength(2);
});
