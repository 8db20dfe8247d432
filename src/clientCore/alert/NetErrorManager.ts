import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as xls from '#core/xls/xls';
import * as alert from './alert';

/** Shows the player why the server has refused a request. */
export class NetErrorManager {
  static setup(): void {
    void xls.load('ServerErrorConf');
    EventManager.on(globalEvent.ERROR_CODE, NetErrorManager, NetErrorManager.onError);
  }

  /**
   * Returns the message that the table `ServerErrorConf` has for an error, with the server's text in place of `%s`.
   * Without a message in the table, returns the server's text.
   */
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
