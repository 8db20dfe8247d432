import * as net from '#core/net/net';
import { pb } from '#pb';

/** Keeps what the server tells of the next map, from when it has let the player in until that map stands. */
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

  /** The map stands now. */
  release(): void {
    const { early = [] } = this;
    this.early = undefined;
    for (const tell of early) tell();
  }
}
