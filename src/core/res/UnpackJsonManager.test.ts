import { expect, test, vi } from 'vitest';
import * as res from './res';
import { UnpackJsonManager } from './UnpackJsonManager';

test('lists the pictures of a module in the order of the file', async () => {
  const paths = ['unpack/mail/b.png', 'unpack/login2/sky.png', 'unpack/mail/a.png'];
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(JSON.stringify(paths)));
  await res.load('unpack.json');
  UnpackJsonManager.setUp();
  expect(['mail', 'login2', 'bag'].map(UnpackJsonManager.getUnpackUrls)).toEqual([
    ['unpack/mail/b.png', 'unpack/mail/a.png'],
    ['unpack/login2/sky.png'],
    null,
  ]);
});
