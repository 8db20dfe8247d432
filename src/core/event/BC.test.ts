/*
 * Checks which handlers `BC` removes for an owner, and which calls it refuses. Real dispatchers
 * fire the events, so the results show what is still attached, not just what `BC` has listed.
 */
import { expect, test, vi } from 'vitest';
import { EventDispatcher } from '#engine/EventDispatcher';
import { BC } from './BC';

test('removes all handlers of an owner, or only those that match', () => {
  const [owner, other, caller] = [{}, {}, {}];
  const [a, b] = [new EventDispatcher(), new EventDispatcher()];
  const [one, two] = [vi.fn(), vi.fn()];
  const fire = () => {
    one.mockClear();
    two.mockClear();
    for (const dispatcher of [a, b]) for (const type of ['x', 'y']) dispatcher.event(type);
    return [one.mock.calls.length, two.mock.calls.length];
  };
  const bind = () => {
    // Clears what the previous round left, so that the counts do not add up across rounds.
    BC.removeEvent(owner);
    for (const dispatcher of [a, b]) {
      for (const type of ['x', 'y']) {
        BC.addEvent(owner, dispatcher, type, caller, one);
        BC.addEvent(owner, dispatcher, type, caller, two);
      }
    }
  };
  // Each row has the arguments after the owner, then the calls left for `one` and `two`, out of
  // four each. For example, `[a, 'x', null, one]` removes a single binding, which leaves 3 and 4.
  // Rows with `other` as caller show that this argument does not narrow anything.
  const narrowed: [unknown[], number[]][] = [
    [[], [0, 0]],
    [[a], [2, 2]],
    [
      [null, 'x'],
      [2, 2],
    ],
    [
      [null, null, other, one],
      [0, 4],
    ],
    [
      [a, 'x', null, one],
      [3, 4],
    ],
    [
      [null, null, other],
      [0, 0],
    ],
  ];
  for (const [filter, left] of narrowed) {
    bind();
    BC.removeEvent(other);
    BC.removeEvent(owner, ...(filter as []));
    expect(fire(), String(filter.length)).toEqual(left);
  }
});

test('refuses a handler if an argument is missing', () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const dispatcher = new EventDispatcher();
  const handler = vi.fn();
  BC.addEvent({}, dispatcher, '', {}, handler);
  BC.addOnceEvent({}, dispatcher, 'x', null, handler);
  BC.removeEvent(undefined, dispatcher);
  dispatcher.event('x');
  expect(handler).not.toHaveBeenCalled();
  // Compares only the first argument, because `addEvent` also logs the values it was given.
  expect(told.mock.calls.map(([text]) => text)).toEqual([
    '添加事件监听参数缺少:',
    '添加事件监听参数缺少:',
    'key 不能为空',
  ]);
});
