import * as net from '#core/net/net';
import { pb } from '#pb';

/** Holds back server messages about the next map from the moment the player enters it until the client has built it. */
export class NextMapNews {
  private early?: (() => void)[];

  constructor() {
    net.listen(pb.sc_enter_map, this, () => {
      this.early = [];
    });
  }

  hear<M extends object>(type: new () => M, caller: object, handler: (news: M) => void): void {
    net.listen(type, caller, (news) => {
      if (this.early) this.early.push(() => handler.call(caller, news));
      else handler.call(caller, news);
    });
  }

  /** Delivers the messages that were held back. Call this when the new map is ready. */
  release(): void {
    const { early = [] } = this;
    this.early = undefined;
    for (const tell of early) tell();
  }
}
