import { randomBytes, randomInt } from 'node:crypto';
import { drawnFor } from '../core/files';
import type { Routes, Visit } from '../core/routes';

const COOKIE = 'captcha';
/** Characters of the codes. Left out are those that look like others, such as 7, which looks like 1 when tilted. */
const LETTERS = 'ACDEFHJKLMNPRTUVWXY3469';
const LENGTH = 4;
const VALID_MS = 10 * 60 * 1000;

/** The valid codes, by the value of the visitor's cookie. */
const shown = new Map<string, { code: string; until: number }>();

/** Whether the typed text matches the picture. Each code works for one attempt. */
export function isCaptchaOf(visit: Visit, typed: string): boolean {
  const key = visit.cookie(COOKIE) ?? '';
  const expected = shown.get(key);
  shown.delete(key);
  return expected !== undefined && expected.until > Date.now() && expected.code === typed.toUpperCase();
}

/** Deletes expired codes. The oldest come first in the map, so the loop ends at the first valid one. */
function forgetOld(): void {
  for (const [key, { until }] of shown) {
    if (until >= Date.now()) return;
    shown.delete(key);
  }
}

export const captchaRoutes: Routes = {
  async '/vericode/generate'(_world, _fields, visit) {
    const code = Array.from({ length: LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join('');
    const salt = randomBytes(12).toString('hex');
    const picture = await drawnFor(visit, `captcha/${code}-${salt}.png`);
    if (!picture) return new Uint8Array();
    forgetOld();
    const key = randomBytes(12).toString('hex');
    shown.set(key, { code, until: Date.now() + VALID_MS });
    visit.setCookie(COOKIE, key);
    return picture;
  },
};
