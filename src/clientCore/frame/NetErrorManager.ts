import * as alert from '#clientCore/alert/alert';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as xls from '#core/xls/xls';

/** Tells the player why the server refused. */
export class NetErrorManager {
  static setup(): void {
    void xls.load('ServerErrorConf');
    EventManager.on(globalEvent.ERROR_CODE, NetErrorManager, NetErrorManager.onError);
  }

  /** The game's own words for an error, in which the server's may fill a gap; else the server's alone. */
  static textOf({ id, desc }: RequestError): string {
    return (
      xls
        .get('ServerErrorConf')
        ?.get(id)
        ?.Msg.replace('%s', () => desc) ?? desc
    );
  }

  static onError(error: RequestError): void {
    alert.showFWords(NetErrorManager.textOf(error));
  }
}
