/*
 * Tests `NativeMgr` against a fake `window.shell`, which stands for the phone app and answers by
 * function name.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Md5Util } from '#core/util/Md5Util';
import { NativeMgr } from './NativeMgr';

// Without a shell, `NativeMgr` behaves as in a browser, which the first expectation relies on.
afterEach(() => {
  window.shell = undefined;
});

test('the app reports its version, and a hash that identifies the phone', () => {
  expect([new NativeMgr().getAppVersion(), new NativeMgr().getIMEI()]).toEqual(['web', '']);
  // There is no answer for `getAndroidId`, so the hash falls back to the MAC address without its
  // colons.
  const answers: Record<string, string> = { getMac: '0a:1b', getAppVersion: 'java.lang.NoSuchMethod' };
  window.shell = { os: 'android', bridge: () => ({ call: (name) => answers[name], callWithBack() {} }) };
  const app = new NativeMgr();
  expect([app.getAppVersion(), app.getIMEI(), app.phoneOS]).toEqual(['', Md5Util.encrypt('0a1b'), 2]);
});

test('an archive reports its progress, and is deleted when it is installed', () => {
  const call = vi.fn();
  const [onComplete, onProgress] = [vi.fn(), vi.fn()];
  window.shell = {
    os: 'android',
    bridge: () => ({ call, callWithBack() {} }),
    updateByZip(_url, onState, onFinish) {
      onState('downloading', '40');
      onState('downloadOK', '');
      onFinish('1.zip');
    },
  };
  new NativeMgr().updateByZip('/1.zip', null, onComplete, onProgress);
  // `downloadOK` alone completes nothing; success is reported once, by `onFinish`.
  expect([onProgress.mock.calls, onComplete.mock.calls]).toEqual([[[40]], [['success']]]);
  expect(call).toHaveBeenCalledWith('deleteFile', '1.zip');
});
