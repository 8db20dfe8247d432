import * as net from '#core/net/net';
import { pb } from '#pb';

/** Holds back server messages about the next map from the moment the player enters it until the client has built it. */
export class NextMapMessages {
  private delayed?: (() => void)[];

  constructor() {
    net.listen(pb.sc_enter_map, this, () => {
      this.delayed = [];
    });
  }

  listen<M extends object>(type: new () => M, caller: object, handler: (news: M) => void): void {
    net.listen(type, caller, (news) => {
      if (this.delayed) this.delayed.push(() => handler.call(caller, news));
      else handler.call(caller, news);
    });
  }

  /** Delivers the messages that were held back. Call this when the new map is ready. */
  deliver(): void {
    const { delayed = [] } = this;
    this.delayed = undefined;
    for (const tell of delayed) tell();
  }
}
