/*
 * Builds the HTML checkout page for an unpaid order as one string, with its styles and script
 * inline. The order's values go through `escaped` before they enter the markup. In the browser,
 * the pay button posts the order id to `/pay/h5/settle`, and the page then reports the outcome to
 * the window that embeds it.
 */
import { row } from '../core/tables';

export interface Order {
  userID: string;
  productID: string;
  /**
   * Price as text. `orderPaid` compares it as a number with the product's cost and refuses the
   * payment if they differ.
   */
  amount: string;
}

/**
 * Turns characters that could end a text or a quoted attribute into numeric references, so `<`
 * becomes `&#60;`.
 */
const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Returns the page where a player pays for an order. The game embeds this page, and gets the result from it. */
export function cashDesk(orderID: string, order: Order): string {
  const name = row('rechargeShopOffical', order.productID)?.name ?? '';
  // The script reaches both buttons through their ids, which browsers expose as globals, so
  // renaming an id breaks it. A request that fails outright counts as `{}` and ends as 'failed'.
  return `<!doctype html>
<html lang="zh-CN">
  <head>
    <meta charset="utf-8" />
    <title>收银台</title>
    <style>
      @font-face { font-family: latin; src: url(/files/fonts/FredokaBold.woff2); }
      @font-face { font-family: start; src: url(/files/fonts/ZCOOLKuaiLeStart.woff2); }
      @font-face { font-family: chinese; src: url(/files/fonts/ZCOOLKuaiLe.woff2); }
      body { margin: 0; min-height: 100vh; display: grid; place-content: center; gap: 14px; text-align: center;
        font: 22px latin, start, chinese, sans-serif; color: #6b4432; background: #fff9ea; }
      h1 { margin: 0; font-size: 30px; }
      strong { font-size: 56px; color: #ee7393; }
      small { color: #a07a60; }
      button { margin: 8px; padding: 12px 34px; border: 3px solid #44802c; border-radius: 24px; font: inherit;
        color: #fff; background: #8fd05a; cursor: pointer; }
      #cancel { border-color: #80766a; background: #b2a89b; }
    </style>
  </head>
  <body>
    <h1>${escaped(name)}</h1>
    <strong>¥${escaped(order.amount)}</strong>
    <div><button id="cancel">取消</button><button id="pay" value="${escaped(orderID)}">支付</button></div>
    <small>试玩用的收银台，不收一分钱，不会真的付款</small>
    <script>
      const end = (how) => parent.postMessage(how, location.origin);
      cancel.onclick = () => end('cancelled');
      pay.onclick = async () => {
        pay.disabled = true;
        const body = new URLSearchParams({ orderID: pay.value });
        const answer = await fetch('/pay/h5/settle', { method: 'POST', body }).then((reply) => reply.json(), () => ({}));
        end(answer.result === 0 ? 'paid' : 'failed');
      };
    </script>
  </body>
</html>`;
}
