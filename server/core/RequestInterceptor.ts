const HEARTBEAT = 'sync_user_online';
const RECONNECT = 'gateway_player_reconnect';

/** How a test changes the answer to a player's next request with a certain name. */
interface Interception {
  fail?: { id: number; desc: string };
  dropsReply?: boolean;
  /** The request is handled, but the connection breaks before the reply. */
  closesConnection?: boolean;
  /** Delays the request until the promise resolves. */
  delay?: () => Promise<unknown>;
}

interface Received {
  seq: number;
  uid: number;
  name: string;
  fields: object;
}

/** Lets tests read the received requests, and delay or fail the next ones. */
export class RequestInterceptor {
  readonly received: Received[] = [];
  private readonly arranged = new Map<string, Interception>();
  /** For each player, a promise that resolves when all delayed requests may run. */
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
    // After a reconnect, heartbeats do not wait for delayed requests of the old connection.
    if (name === RECONNECT) this.delayed.delete(uid);
    const delayed = this.delayed.get(uid);
    // A heartbeat waits too: clients give up a request when a later heartbeat is answered first.
    if (delayed && name === HEARTBEAT) return { ...interception, delay: () => delayed };
    if (!interception.delay) return interception;
    const end = interception.delay();
    const all = Promise.all([delayed, end]);
    this.delayed.set(uid, all);
    void all.then(() => this.delayed.get(uid) === all && this.delayed.delete(uid));
    return { ...interception, delay: () => end };
  }
}
