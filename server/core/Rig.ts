const SIGN_OF_LIFE = 'sync_user_online';
const RETURN = 'gateway_player_reconnect';

/** What tests may arrange for a player's next request of a name. */
interface Rigged {
  fail?: { id: number; desc: string };
  mute?: boolean;
  /** The connection breaks once the request is dealt with, before anybody hears of it. */
  cut?: boolean;
  /** What the request waits for before it is dealt with. */
  until?: () => Promise<unknown>;
}

interface Received {
  seq: number;
  uid: number;
  name: string;
  fields: object;
}

/** Keeps the requests that came, and what was arranged for those to come. */
export class Rig {
  readonly received: Received[] = [];
  private readonly arranged = new Map<string, Rigged>();
  /** By player, what is held back. */
  private readonly held = new Map<number, Promise<unknown>>();

  note(uid: number, name: string, fields: object): void {
    this.received.push({ seq: this.received.length + 1, uid, name, fields });
  }

  arrange(uid: number, name: string, rigged: Rigged): void {
    this.arranged.set(`${uid} ${name}`, rigged);
  }

  take(uid: number, name: string): Rigged {
    const key = `${uid} ${name}`;
    const rigged = this.arranged.get(key) ?? {};
    this.arranged.delete(key);
    // What a broken connection has asked for holds up nothing on the next one.
    if (name === RETURN) this.held.delete(uid);
    const held = this.held.get(uid);
    // Clients are answered in order: what a sign of life has overtaken counts as lost.
    if (held && name === SIGN_OF_LIFE) return { ...rigged, until: () => held };
    if (!rigged.until) return rigged;
    const end = rigged.until();
    const all = Promise.all([held, end]);
    this.held.set(uid, all);
    void all.then(() => this.held.get(uid) === all && this.held.delete(uid));
    return { ...rigged, until: () => end };
  }
}
