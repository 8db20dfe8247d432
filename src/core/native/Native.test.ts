/*
 * Puts a fake `window.shell` in place of the phone app and checks what `Native` sends to it and
 * hands back from it. The shell is a global, so it is removed after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { EventManager } from '../event/EventManager';
import { Native } from './Native';
import type { NativeBridge } from './NativeApp';

afterEach(() => {
  window.shell = undefined;
  vi.restoreAllMocks();
});

test('does nothing without a phone app', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const native = new Native();
  const handler = vi.fn();
  expect(native.callFun('getMac')).toBeUndefined();
  native.dispathChannel('login', undefined, handler);
  expect(warn).toHaveBeenCalledWith('当前未处于native环境~');
  expect(handler).not.toHaveBeenCalled();
});

test('sends JSON to the app, and takes one reply; an invalid reply becomes an error code', () => {
  const asked: unknown[][] = [];
  // Covers a valid object, text that is not JSON, and JSON that parses to null; the last two must
  // both arrive as `errorCode`.
  const answers: Record<string, string> = { pay: '{"code":10}', login: 'java.lang.Error', report: 'null' };
  const bridge: NativeBridge = {
    call: (name, ...args) => [name, ...args].join(' '),
    callWithBack(answer, ...call) {
      asked.push(call);
      answer(answers[call[0]]);
      // A second reply to the same call, which must not reach the handler.
      answer('{"code":11}');
    },
  };
  const className = vi.fn(() => bridge);
  window.shell = { os: 'ios', bridge: className };
  const native = new Native();
  const handler = vi.fn();
  expect(native.callFun('setUID', 7)).toBe('setUID 7');
  native.dispathChannel('pay', { amount: 1 }, handler);
  native.dispathChannel('login', undefined, handler);
  native.dispathChannel('report', undefined, handler);
  // A string is encoded too, so it arrives with its quotes, whereas undefined data adds no
  // argument.
  native.dispathChannel('initIAP:', '5');
  expect(className).toHaveBeenCalledWith('JSBridge');
  expect(asked).toEqual([['pay', '{"amount":1}'], ['login'], ['report'], ['initIAP:', '"5"']]);
  expect(handler.mock.calls).toEqual([
    [{ code: 10 }],
    [{ errorCode: 'java.lang.Error' }],
    [{ errorCode: 'null' }],
  ]);
  EventManager.once('ios_pay_failed', native, handler);
  // The fake shell was created without `onEvent`, so this works only if a function has been
  // attached since.
  window.shell.onEvent!('ios_pay_failed', 'cancelled');
  expect(handler).toHaveBeenLastCalledWith('cancelled');
});
