import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { TimeUtil } from '#core/util/TimeUtil';
import * as xls from '#core/xls/xls';
import type { Product } from './Channel';
import { reportPayment } from './channelReports';
import { NativeMgr } from './NativeMgr';
import { requestJson } from './services';
import { VelmoraChannel } from './VelmoraChannel';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    ios_verify_payment: [payment: string];
    ios_pay_failed: [reason: string];
  }
}

const RETRY_DELAY = 5000;

/** Channel for the iOS app: the publisher's own accounts, with payment through the iOS shop. */
export class IosChannel extends VelmoraChannel {
  /** Payments from the app that the game's server has not confirmed yet. */
  private readonly receipts: string[] = [];

  override start(onLogin: () => void): Promise<void> {
    EventManager.once(globalEvent.IOS_IAP_START, this, this.startPurchases);
    return super.start(onLogin);
  }

  override async pay({ id }: Product): Promise<void> {
    NativeMgr.instance.buyProduct(nameOf(id));
  }

  /** Starts purchases. From now on, the app also reports earlier payments that were never finished. */
  private startPurchases(): void {
    EventManager.on('ios_verify_payment', this, this.onPaid);
    EventManager.on('ios_pay_failed', this, this.onFailed);
    NativeMgr.instance.initIAP();
    const products = xls.get('rechargeShopOffical').getValues();
    NativeMgr.instance.requestAllProductInfo(products.map(({ id }) => nameOf(id)));
  }

  private onFailed(reason: string): void {
    reportPayment(/cancel|取消/i.test(reason) ? 'cancelled' : 'failed', 0);
  }

  /** Verifies payments one at a time. */
  private async onPaid(payment: string): Promise<void> {
    if (this.receipts.push(payment) > 1) return;
    while (this.receipts.length > 0) {
      await this.verify(this.receipts[0]);
      this.receipts.shift();
    }
  }

  /**
   * Asks the game's server to verify a payment. Until `finishTransation` is called, the app reports the payment again
   * at each start.
   */
  private async verify(payment: string): Promise<void> {
    const [transactionID, receipt, product] = payment.split(',');
    const productID = product.slice(nameOf('').length);
    for (;;) {
      const { token } = GlobalConfig;
      const order = { token, productID, transactionID, receipt };
      const answer = await requestJson('/order/ios', order).catch(() => null);
      if (answer?.result === 0) NativeMgr.instance.finishTransation(transactionID);
      if (answer) {
        reportPayment(answer.result === 0 ? 'paid' : 'failed', Number(productID), answer.err_desc);
        return;
      }
      await TimeUtil.awaitTime(RETRY_DELAY);
    }
  }
}

/** Returns the name of a product in the iOS shop. */
function nameOf(id: number | string): string {
  return `${NativeMgr.instance.getAppName()}${id}`;
}
