import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { ConcurrencyLimit } from '../core/ConcurrencyLimit';

const HASH_LENGTH = 32;
/**
 * Limit on password checks. Two run at a time, because each keeps a thread busy, and the same few threads read files
 * for players. 80 can wait for each address. This is enough for several school classes, and all get a reply before
 * their pages time out.
 */
const limit = new ConcurrencyLimit(2, 80);

export const areManyWaiting = (place: string, who?: string): boolean => limit.areManyWaiting(place, who);

/** Returns the salt and the hash of a password. The password itself is not stored. */
export async function hashPassword(
  password: string,
  place: string,
  who?: string,
  salt = randomBytes(16),
): Promise<string> {
  const hash = await limit.run(
    place,
    () => promisify(scrypt)(password, salt, HASH_LENGTH) as Promise<Buffer>,
    who,
  );
  return `${salt.toString('base64')}:${hash.toString('base64')}`;
}

export async function verifyPassword(
  password: string,
  stored: string,
  place: string,
  who: string,
): Promise<boolean> {
  const salt = Buffer.from(stored.split(':')[0], 'base64');
  return timingSafeEqual(Buffer.from(await hashPassword(password, place, who, salt)), Buffer.from(stored));
}
