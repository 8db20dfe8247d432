/*
 * Runs `ZipManager` against a faked server, panel, question and installer. Each call of `start`
 * builds a new manager, but the storage lasts for the whole test, so a second call shows what the
 * first one left behind.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as alert from '#clientCore/alert/alert';
import { storage } from '#engine/storage';
import { ZipManager } from './ZipManager';

vi.mock('#clientCore/alert/alert', () => ({ showFWords: vi.fn() }));

const panel = { show: vi.fn(), update: vi.fn(), close: vi.fn() };
interface Offer {
  text: string;
  sure(): void;
  cancel(): void;
}

let asked: Offer | undefined;
let applied: string[];
/** How many more downloads fail. */
let failures: number;

/** Starts the game anew while the server is at that version. */
async function start(
  version: number,
  sizes: object = { 1001: 1, 1002: '2', 1003: 3.5, 1004: 1 },
): Promise<Offer | undefined> {
  vi.spyOn(window, 'fetch').mockImplementation(async (url) =>
    String(url).includes('version.txt') ? new Response(`${version}\n`) : Response.json(sizes),
  );
  // Forgets the offer of an earlier start, so that undefined means this start asked nothing.
  asked = undefined;
  const updater = new ZipManager({
    panel,
    ask: (text, sure, cancel) => {
      asked = { text, sure, cancel };
    },
    updateByZip(url, onComplete) {
      if (failures-- > 0) return onComplete('fail');
      // Keeps just the digits of the URL, which identify the archive, such as 1003.
      applied.push(url.replace(/\D/g, ''));
      onComplete('success');
    },
  });
  await updater.setup();
  return asked;
}

beforeEach(() => {
  console.log = () => {};
  window.shell = { os: 'android', bridge: () => ({ call: () => undefined, callWithBack: () => {} }) };
  storage.removeItem(ZipManager.ZIP_VERSION);
  storage.removeItem(ZipManager.ZIP_REFUSED);
  applied = [];
  failures = 0;
});
afterEach(() => {
  delete window.shell;
  vi.restoreAllMocks();
});

test('applies what is new, once', async () => {
  const offer = await start(1003);
  // 1 + 2 + 3.5 = 6.5: the size given as a string counts as a number, and 1004 is left out because
  // the server is only at 1003.
  expect(offer?.text).toContain('(6.5MB)');
  offer?.sure();
  expect(applied).toEqual(['1001', '1002', '1003']);
  expect(await start(1003)).toBe(undefined);
  (await start(1004))?.sure();
  expect(applied.at(-1)).toBe('1004');
});

test('counts neither a failed archive nor a refusal as installed', async () => {
  // Four failures end the update with nothing applied and a single message, whereas the three set
  // further down are overcome.
  failures = 4;
  (await start(1002))?.sure();
  expect(applied).toEqual([]);
  expect(alert.showFWords).toHaveBeenCalledOnce();
  (await start(1002))?.cancel();
  expect(await start(1002)).toBe(undefined);
  failures = 3;
  // The refusal held for 1002 only. The offer for 1003 again includes the archives that were
  // refused or had failed.
  (await start(1003))?.sure();
  expect(applied).toEqual(['1001', '1002', '1003']);
});

test.each([
  ['a version that is no number', Number.NaN, undefined],
  ['an archive without a size', 1003, { 1001: 1, 1002: 1 }],
  ['archives without content', 1001, { 1001: 0 }],
])('offers nothing for %s', async (_, version, sizes) => {
  // In the first row the undefined `sizes` selects the default ones, so the version alone prevents
  // the offer.
  expect(await start(version, sizes)).toBe(undefined);
});
