import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { ConcurrencyLimit } from '../core/ConcurrencyLimit';

const HASH_LENGTH = 32;
/**
 * Two passwords are checked at a time, since each check keeps a thread busy, and the few threads also read files for
 * players. 80 can wait for each address: several school classes may sign in at once, and get a reply before their pages
 * time out.
 */
const limit = new ConcurrencyLimit(2, 80);

export const areManyWaiting = (place: string, who?: string): boolean => limit.areManyWaiting(place, who);

/** Returns the salt and the hash of a password. Nothing else is stored of it. */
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
