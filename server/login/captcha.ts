import { randomBytes, randomInt } from 'node:crypto';
import { drawnFor } from '../core/files';
import type { Routes, Visit } from '../core/routes';

const COOKIE = 'captcha';
/** Without those that look like others, as a leaning 7 like a 1. */
const LETTERS = 'ACDEFHJKLMNPRTUVWXY3469';
const LENGTH = 4;
const VALID_MS = 10 * 60 * 1000;

/** The codes shown last, by the cookie of whoever sees them. */
const shown = new Map<string, { code: string; until: number }>();

/** Whether somebody typed what the picture shows. A code serves once. */
export function isCaptchaOf(visit: Visit, typed: string): boolean {
  const key = visit.cookie(COOKIE) ?? '';
  const expected = shown.get(key);
  shown.delete(key);
  return expected !== undefined && expected.until > Date.now() && expected.code === typed.toUpperCase();
}

/** The first to be shown are the first to end. */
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
