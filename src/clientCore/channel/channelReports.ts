import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { OrderEnd } from '#proto/services';
import { ChannelConfig } from './ChannelConfig';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.PAY_OK]: [productId: number];
  }
}

/** Stores the player's age. The channels call this when they know the age. */
export function setAge(age: number): number {
  ChannelConfig.age = age;
  LocalInfo.age = age;
  return age;
}

/** Reports the result of a payment: fires an event, and shows a message if there was no payment. */
export function reportPayment(end: OrderEnd, productID: number, reason?: string): void {
  if (end === 'paid') {
    EventManager.event(globalEvent.PAY_OK, productID);
  } else if (end === 'cancelled') {
    alert.showFWords('支付取消啦~');
    EventManager.event(globalEvent.PAY_CANCLE);
  } else {
    alert.showFWords(reason ?? '支付没有成功，请稍后再试~');
    EventManager.event(globalEvent.PAY_FAIL);
  }
}
