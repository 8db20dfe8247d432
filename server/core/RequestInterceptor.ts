const HEARTBEAT = 'sync_user_online';
const RECONNECT = 'gateway_player_reconnect';

/** What tests may arrange for a player's next request of a name. */
interface Interception {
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
  private readonly arranged = new Map<string, Interception>();
  /** By player, the end of all delayed requests. */
  private readonly delayed = new Map<number, Promise<unknown>>();

  note(uid: number, name: string, fields: object): void {
    this.received.push({ seq: this.received.length + 1, uid, name, fields });
  }

  arrange(uid: number, name: string, interception: Interception): void {
    this.arranged.set(`${uid} ${name}`, interception);
  }

  take(uid: number, name: string): Interception {
    const key = `${uid} ${name}`;
    const interception = this.arranged.get(key) ?? {};
    this.arranged.delete(key);
    // After a reconnect, delayed requests of the old connection delay nothing.
    if (name === RECONNECT) this.delayed.delete(uid);
    const delayed = this.delayed.get(uid);
    // Replies come in order: clients give up a request when a later heartbeat is answered first.
    if (delayed && name === HEARTBEAT) return { ...interception, until: () => delayed };
    if (!interception.until) return interception;
    const end = interception.until();
    const all = Promise.all([delayed, end]);
    this.delayed.set(uid, all);
    void all.then(() => this.delayed.get(uid) === all && this.delayed.delete(uid));
    return { ...interception, until: () => end };
  }
}
