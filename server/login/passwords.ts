import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const HASH_LENGTH = 32;
/** Each hash fills a thread, and the system's few threads also read the files that players wait for. */
const AT_ONCE = 2;
const MOST_WAITING = 40;

/** By the places that they come from, which take turns: a crowd from one of them keeps nobody else out. */
const waiting = new Map<string, (() => void)[]>();
let running = 0;

/** Whether so many wait already that one more from there had better come again. */
export function areManyWaiting(place: string): boolean {
  const count = [...waiting.values()].reduce((sum, { length }) => sum + length, 0);
  return count >= (waiting.has(place) ? MOST_WAITING : 2 * MOST_WAITING);
}

function startNext(): void {
  const [[place, starts]] = waiting;
  waiting.delete(place);
  starts.shift()!();
  if (starts.length > 0) waiting.set(place, starts);
}

async function hashOf(password: string, salt: Buffer, place: string): Promise<Buffer> {
  if (running < AT_ONCE) running++;
  else await new Promise<void>((start) => waiting.set(place, [...(waiting.get(place) ?? []), start]));
  try {
    return (await promisify(scrypt)(password, salt, HASH_LENGTH)) as Buffer;
  } finally {
    if (waiting.size > 0) startNext();
    else running--;
  }
}

/** The salt and the hash, which are all that is kept of a password. */
export async function seal(password: string, place: string, salt = randomBytes(16)): Promise<string> {
  const hash = await hashOf(password, salt, place);
  return `${salt.toString('base64')}:${hash.toString('base64')}`;
}

export async function fits(password: string, sealed: string, place: string): Promise<boolean> {
  const salt = Buffer.from(sealed.split(':')[0], 'base64');
  return timingSafeEqual(Buffer.from(await seal(password, place, salt)), Buffer.from(sealed));
}
