import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const HASH_LENGTH = 32;
/** Each hash fills a thread, and the system's few threads also read the files that players wait for. */
const AT_ONCE = 2;
const MOST_WAITING = 40;

const waiting: (() => void)[] = [];
let running = 0;

/** Whether so many wait already that one more had better come again. */
export const areManyWaiting = () => waiting.length >= MOST_WAITING;

async function hashOf(password: string, salt: Buffer): Promise<Buffer> {
  if (running < AT_ONCE) running++;
  else await new Promise<void>((start) => waiting.push(start));
  try {
    return (await promisify(scrypt)(password, salt, HASH_LENGTH)) as Buffer;
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running--;
  }
}

/** The salt and the hash, which are all that is kept of a password. */
export async function seal(password: string, salt = randomBytes(16)): Promise<string> {
  const hash = await hashOf(password, salt);
  return `${salt.toString('base64')}:${hash.toString('base64')}`;
}

export async function fits(password: string, sealed: string): Promise<boolean> {
  const salt = Buffer.from(sealed.split(':')[0], 'base64');
  return timingSafeEqual(Buffer.from(await seal(password, salt)), Buffer.from(sealed));
}
