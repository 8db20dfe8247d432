/*
 * Runs `UnpackJsonManager.load` against a stubbed `fetch` and checks the exact requests and their
 * order.
 */
import { expect, test, vi } from 'vitest';
import { UnpackJsonManager } from './UnpackJsonManager';

test('loads the pictures of one module, and none if the list has none', async () => {
  const paths = ['unpack/mail/b.png', 'unpack/login2/sky.png', 'unpack/mail/a.png'];
  const fetched = vi
    .spyOn(window, 'fetch')
    .mockImplementation(async (url) =>
      String(url).includes('unpack.json')
        ? new Response(JSON.stringify(paths))
        : new Response(null, { status: 404 }),
    );
  await UnpackJsonManager.load('mail');
  await UnpackJsonManager.load('bag');
  // The list appears once despite two loads, `login2` is filtered out, and the order is the
  // list's, not alphabetical.
  expect(fetched.mock.calls.map(([url]) => String(url).replace('/files/', ''))).toEqual([
    'unpack.json',
    'unpack/mail/b.png',
    'unpack/mail/a.png',
  ]);
});
