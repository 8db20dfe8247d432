/*
 * Checks that a decoded message, spread over an older record, also resets fields that were not
 * sent.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';

interface Coded {
  encode(message: object): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}

// The two bytes hold only `buildId`. The spread can overwrite `whereIs` and `pos` only if decoding
// yields 0 and null as own, enumerable properties.
test('a field that was cleared replaces the old value, although it is not sent', () => {
  const coded = pb.Build as unknown as Coded;
  const bytes = coded.encode(new pb.Build({ buildId: 5, whereIs: 0, pos: null })).finish();
  expect(bytes).toHaveLength(2);
  const old = { buildId: 5, whereIs: 1, pos: { x: 3, y: 4 } };
  expect({ ...old, ...coded.decode(bytes) }).toMatchObject({ buildId: 5, whereIs: 0, pos: null });
});
