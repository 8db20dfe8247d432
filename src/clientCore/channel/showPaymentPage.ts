import type { OrderEnd } from '#proto/services';
import { addressOf } from './services';

const STYLE = 'width:min(420px,90vw); height:min(360px,90vh); padding:0; border:0; border-radius:24px;';

/** Shows the payment page of an order on top of the game, until the player has paid or cancelled. */
export function showPaymentPage(orderID: string): Promise<OrderEnd> {
  const address = new URL(`${addressOf('/pay/h5')}?orderID=${orderID}`, location.href);
  const desk = document.createElement('dialog');
  const frame = document.createElement('iframe');
  desk.style.cssText = STYLE;
  frame.style.cssText = 'width:100%; height:100%; border:0; display:block;';
  frame.src = address.href;
  desk.append(frame);
  document.body.append(desk);
  desk.showModal();
  return new Promise((resolve) => {
    const close = (end: OrderEnd) => {
      window.removeEventListener('message', onMessage);
      desk.remove();
      resolve(end);
    };
    const onMessage = ({ source, origin, data }: MessageEvent<OrderEnd>) => {
      if (source === frame.contentWindow && origin === address.origin) close(data);
    };
    window.addEventListener('message', onMessage);
    desk.addEventListener('cancel', () => close('cancelled'));
    // Close the page after a tap beside it. If the page does not load, phones have no other way to close it.
    desk.addEventListener('click', () => close('cancelled'));
  });
}
