import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { ConcurrencyLimit } from '../core/ConcurrencyLimit';

const HASH_LENGTH = 32;
/**
 * Each hash fills a thread, and the system's few threads also read the files that players wait for. Whole classes of a
 * school may sign in behind one address at the same moment, and have their answers before their pages give up.
 */
const limit = new ConcurrencyLimit(2, 80);

export const areManyWaiting = (place: string, who?: string): boolean => limit.areManyWaiting(place, who);

/** The salt and the hash, which are all that is kept of a password. */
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
  sealed: string,
  place: string,
  who: string,
): Promise<boolean> {
  const salt = Buffer.from(sealed.split(':')[0], 'base64');
  return timingSafeEqual(Buffer.from(await hashPassword(password, place, who, salt)), Buffer.from(sealed));
}
