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
export class RequestInterceptor {
  readonly received: Received[] = [];
  private readonly arranged = new Map<string, Rigged>();
  /** By player, the end of all delayed requests. */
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
    // After a reconnect, delayed requests of the old connection delay nothing.
    if (name === RETURN) this.held.delete(uid);
    const held = this.held.get(uid);
    // Replies come in order: clients give up a request when a later heartbeat is answered first.
    if (held && name === SIGN_OF_LIFE) return { ...rigged, until: () => held };
    if (!rigged.until) return rigged;
    const end = rigged.until();
    const all = Promise.all([held, end]);
    this.held.set(uid, all);
    void all.then(() => this.held.get(uid) === all && this.held.delete(uid));
    return { ...rigged, until: () => end };
  }
}
