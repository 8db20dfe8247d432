import { createHash, randomBytes } from 'node:crypto';

interface Digests {
  get(uid: number): string | undefined;
  set(uid: number, digest: string): void;
}

/**
 * Login sessions: the login service creates a token, and the entry request is checked against it. A player has one at a
 * time. Only hashes are stored, so nobody can log in with a copied world.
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
