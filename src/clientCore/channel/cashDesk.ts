import type { OrderEnd } from '#proto/services';
import { addressOf } from './services';

const LOOK = 'width:min(420px,90vw); height:min(360px,90vh); padding:0; border:0; border-radius:24px;';

/** Shows the page of an order over the game until the player has paid or thought better of it. */
export function atCashDesk(orderID: string): Promise<OrderEnd> {
  const address = new URL(`${addressOf('/pay/h5')}?orderID=${orderID}`, location.href);
  const desk = document.createElement('dialog');
  const frame = document.createElement('iframe');
  desk.style.cssText = LOOK;
  frame.style.cssText = 'width:100%; height:100%; border:0; display:block;';
  frame.src = address.href;
  desk.append(frame);
  document.body.append(desk);
  desk.showModal();
  return new Promise((resolve) => {
    const leave = (end: OrderEnd) => {
      window.removeEventListener('message', hear);
      desk.remove();
      resolve(end);
    };
    const hear = ({ source, origin, data }: MessageEvent<OrderEnd>) => {
      if (source === frame.contentWindow && origin === address.origin) leave(data);
    };
    window.addEventListener('message', hear);
    desk.addEventListener('cancel', () => leave('cancelled'));
    // A tap beside the page: phones have no other way out when it does not come.
    desk.addEventListener('click', () => leave('cancelled'));
  });
}
