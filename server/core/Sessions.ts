import { createHash, randomBytes } from 'node:crypto';

/**
 * Who may enter as whom: the login service opens a session, the game's entry asks for it. A player has one at a
 * time. What is kept are digests, so that a saved world lets nobody in.
 */
export class Sessions {
  constructor(private readonly digests: Record<number, string> = {}) {}

  open(uid: number): string {
    const token = `${uid}.${randomBytes(18).toString('base64url')}`;
    this.digests[uid] = digestOf(token);
    return token;
  }

  /** The player a token belongs to, 0 for none. */
  uidOf(token: string): number {
    const uid = Number.parseInt(token, 10);
    return this.digests[uid] === digestOf(token) ? uid : 0;
  }
}

function digestOf(token: string): string {
  return createHash('sha256').update(token).digest('base64url');
}
