import { randomBytes } from 'node:crypto';

/** Who may enter as whom: the login service opens a session, the game's entry asks for it. */
export class Sessions {
  private readonly tokens = new Map<string, number>();

  open(uid: number): string {
    const token = randomBytes(18).toString('base64url');
    this.tokens.set(token, uid);
    return token;
  }

  /** The player a token belongs to, 0 for none. */
  uidOf(token: string): number {
    return this.tokens.get(token) ?? 0;
  }
}
