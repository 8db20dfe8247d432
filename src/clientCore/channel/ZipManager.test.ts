/*
 * Tests the update check and the installation of archives with a faked `fetch` and a faked
 * `window.shell`. `start` plays the server's side and hands back the two answers to the question;
 * a call of `sure` then runs through all archives before it returns, so `applied` can be checked
 * at once. Storage keeps the installed and the refused version between calls of `start`, which
 * lets a test simulate several starts of the app in a row.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as alert from '#clientCore/alert/alert';
import { storage } from '#engine/storage';
import { ZipManager } from './ZipManager';

/**
 * `vi.mock` calls are moved above the imports, so an object that their factories use must be
 * created with `vi.hoisted`.
 */
const panel = vi.hoisted(() => ({ show: vi.fn(), update: vi.fn(), close: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => ({ showFWords: vi.fn(), showSmall: vi.fn() }));
vi.mock('#clientCore/alert/DownloadAlert', () => ({ DownloadAlert: { ins: panel } }));

interface Offer {
  text: string;
  sure(): void;
  cancel(): void;
}
type State = 'downloadError' | 'updateError';

let applied: string[];
/**
 * Errors that the simulated app reports, one for each of the next archives. When the list is empty, the app installs
 * every archive.
 */
let failures: State[];

/**
 * Runs the update check, with `version` as the newest version on the server. Returns the question to the player, if
 * there was one.
 */
async function start(
  version: number,
  sizes: object = { 1001: 1, 1002: '2', 1003: 3.5, 1004: 1 },
): Promise<Offer | undefined> {
  vi.spyOn(window, 'fetch').mockImplementation(async (url) =>
    String(url).includes('version.txt') ? new Response(`${version}\n`) : Response.json(sizes),
  );
  // Forgets earlier questions, so that a call found below belongs to this start.
  const ask = vi.mocked(alert.showSmall).mockClear();
  await ZipManager.ins.setup();
  if (ask.mock.calls.length === 0) return undefined;
  const [text, options] = ask.mock.calls[0];
  // The order is that of `funArr` in `ZipManager.setup`: first install, then refuse.
  const [sure, cancel] = options!.callBack!.funArr!;
  return { text, sure, cancel };
}

beforeEach(() => {
  console.log = () => {};
  window.shell = {
    os: 'android',
    bridge: () => ({ call: () => undefined, callWithBack: () => {} }),
    updateByZip(url, onState, onFinish) {
      // Keeps only the digits: `/downloadZips/1001.zip` becomes `1001`. The download path itself
      // must therefore contain no digits.
      const archive = url.replace(/\D/g, '');
      const failure = failures.shift();
      if (failure) onState(failure, archive);
      else applied.push(archive);
      // After an `updateError` the app still reports the end of the archive, so `onFinish` alone
      // does not mean success.
      if (failure !== 'downloadError') onFinish(archive);
    },
  };
  // Without a stored version, `ZipManager` counts from 1000, so 1001 is the first archive in each
  // test.
  storage.removeItem(ZipManager.ZIP_VERSION);
  storage.removeItem(ZipManager.ZIP_REFUSED);
  applied = [];
  failures = [];
});
afterEach(() => {
  delete window.shell;
  vi.restoreAllMocks();
});

test('installs each new archive once', async () => {
  const offer = await start(1003);
  // 1 + 2 + 3.5 for the archives 1001 to 1003. The size given as text is added as a number, and
  // 1004 is left out because it is newer than the version on offer.
  expect(offer?.text).toContain('(6.5MB)');
  offer?.sure();
  expect(applied).toEqual(['1001', '1002', '1003']);
  expect(await start(1003)).toBe(undefined);
  (await start(1004))?.sure();
  expect(applied.at(-1)).toBe('1004');
});

test('failed and refused archives do not count as installed', async () => {
  // Four errors use up the first attempt and the three retries for 1001, so 1002 is never tried.
  failures = ['downloadError', 'updateError', 'downloadError', 'updateError'];
  (await start(1002))?.sure();
  expect(applied).toEqual([]);
  expect(alert.showFWords).toHaveBeenCalledOnce();
  (await start(1002))?.cancel();
  expect(await start(1002)).toBe(undefined);
  // Three errors are the most that the retries can absorb: the fourth attempt installs 1001. The
  // refusal of 1002 does not block the offer of 1003.
  failures = ['downloadError', 'downloadError', 'downloadError'];
  (await start(1003))?.sure();
  expect(applied).toEqual(['1001', '1002', '1003']);
});

// The first case fails the comparison with the installed version, and the other two give a total
// size of NaN and 0, neither of which is greater than 0.
test.each([
  ['a version that is no number', Number.NaN, undefined],
  ['an archive without a size', 1003, { 1001: 1, 1002: 1 }],
  ['archives without content', 1001, { 1001: 0 }],
])('offers nothing for %s', async (_, version, sizes) => {
  expect(await start(version, sizes)).toBe(undefined);
});
