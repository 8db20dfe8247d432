import { createHash, randomBytes } from 'node:crypto';

interface Digests {
  get(uid: number): string | undefined;
  set(uid: number, digest: string): void;
}

/**
 * Who may enter as whom: the login service opens a session, the game's entry asks for it. A player has one at a
 * time. What is kept are digests, so that a saved world lets nobody in.
 */
export class Sessions {
  constructor(private readonly digests: Digests = new Map()) {}

  open(uid: number): string {
    const token = `${uid}.${randomBytes(18).toString('base64url')}`;
    this.digests.set(uid, digestOf(token));
    return token;
  }

  /** The player a token belongs to, 0 for none. */
  uidOf(token: string): number {
    const uid = Number.parseInt(token, 10);
    return this.digests.get(uid) === digestOf(token) ? uid : 0;
  }
}

function digestOf(token: string): string {
  return createHash('sha256').update(token).digest('base64url');
}
