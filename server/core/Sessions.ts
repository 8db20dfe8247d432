import { createHash, randomBytes } from 'node:crypto';

/** Stores the hashes of each player's tokens as one text, separated by spaces. The latest one comes first. */
interface Digests {
  get(uid: number): string | undefined;
  set(uid: number, digests: string): void;
}

/**
 * Login sessions. The login service creates a token, which the client sends in its entry request. A player has one
 * session at a time, unless `limit` allows more. Only hashes are stored, so nobody can log in with a copied world.
 */
export class Sessions {
  constructor(
    private readonly digests: Digests = new Map(),
    private readonly limit = 1,
  ) {}

  /**
   * Opens a session and returns its token. With the token of an open session, marks that session as the latest. If the
   * player then has more sessions than `limit`, the oldest one ends.
   */
  open(uid: number, token = `${uid}.${randomBytes(18).toString('base64url')}`): string {
    const latest = digestOf(token);
    const others = this.digestsOf(uid).filter((digest) => digest !== latest);
    this.digests.set(uid, [latest, ...others].slice(0, this.limit).join(' '));
    return token;
  }

  /** Returns the player that a token belongs to, or 0. */
  uidOf(token: string): number {
    const uid = Number.parseInt(token, 10);
    return this.digestsOf(uid).includes(digestOf(token)) ? uid : 0;
  }

  private digestsOf(uid: number): string[] {
    return this.digests.get(uid)?.split(' ') ?? [];
  }
}

function digestOf(token: string): string {
  return createHash('sha256').update(token).digest('base64url');
}
