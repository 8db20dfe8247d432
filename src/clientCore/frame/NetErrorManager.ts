import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as xls from '#core/xls/xls';

declare module '#core/xls/xls' {
  interface Tables {
    ServerErrorConf: { ID: number; Msg: string; AlertType: number };
  }
}

const WAREHOUSE_FULL = 1203001;
/** The small offer of a larger warehouse, and the level from which it is made. */
const WAREHOUSE_OFFER = 4;
const OFFER_LEVEL = 8;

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
    if (error.id === WAREHOUSE_FULL && LocalInfo.userLv >= OFFER_LEVEL) {
      void LittleRechargManager.instacne.activeWindowById(WAREHOUSE_OFFER);
    }
  }
}
