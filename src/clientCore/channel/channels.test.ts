/*
 * Plays logins and purchases through three channels against a running game server; the alerts, the
 * loading box and the phone app are simulated. `loginThrough` takes a channel from the login to an
 * open connection with the recharge data set up. After that, `RechargeManager.pay` reaches the
 * channel through `takeMoney`, and the tests compare the outcome with the number of deliveries.
 * `app`, `ChannelConfig` and `GlobalConfig` are shared, so each test sets its own `app` functions,
 * if it needs them, before it logs in.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { Md5Util } from '#core/util/Md5Util';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { ENTRANCES } from '#rules/serverStatus';
import settings from '../../../settings.example.json';
import { ChannelConfig } from './ChannelConfig';
import { ChannelControl } from './ChannelControl';
import { ServerManager } from './ServerManager';

const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showReward: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);
vi.mock('#clientCore/frame/LoadingManager', () => ({
  LoadingManager: { showSmall: vi.fn(), hideSmall: vi.fn() },
}));

const SPIRIT_BEANS = 4;
const APP = 'com.garden.ios';

/** Simulates the phone app. Functions in `calls` reply at once, and functions in `channels` reply later. */
const app = {
  calls: {} as Record<string, (...args: unknown[]) => string | number | undefined>,
  channels: {} as Record<string, (params: any) => unknown>,
};
const asked: string[] = [];

beforeAll(async () => {
  window.shell = {
    os: 'ios',
    bridge: () => ({
      // The function is looked up at the time of the call, so tests can replace `app.calls` after
      // this shell is installed. A name without a function gives undefined.
      call: (name, ...args) => app.calls[name]?.(...args),
      async callWithBack(answer, type, params) {
        asked.push(type);
        const reply = await app.channels[type]?.(params && JSON.parse(params));
        // Text is passed on unchanged, so that a test can answer with something that is not JSON.
        // If the function is missing or returns undefined, the caller gets no answer at all.
        if (reply !== undefined) answer(typeof reply === 'string' ? reply : JSON.stringify(reply));
      },
    }),
  };
  const tables = ['channelInfo', 'rechargeShopOffical', 'rechargeShopChannel', 'vipLevel'] as const;
  await Promise.all(tables.map((table) => xls.load(table)));
  // Connects the shop with the channels: without this, `RechargeManager.pay` would not reach the
  // channel under test.
  RechargeManager.takeMoney = (product) => ChannelControl.ins.pay(product);
});
beforeEach(() => {
  vi.clearAllMocks();
  asked.length = 0;
});

/** Logs in through a channel and enters a server, in the same way as the start of the game. */
async function loginThrough(channelId: number, logIn: () => unknown): Promise<void> {
  // Clears what the previous login left behind. `VelmoraChannel`, for one, skips the login form if
  // `channelUserID` is already set.
  Object.assign(ChannelConfig, { channelId, channelUserID: 0, age: 0 });
  await new Promise<void>((resolve) => {
    // Must come before `logIn`: an event that is fired before the channel listens would be lost.
    ChannelControl.ins.init(resolve);
    logIn();
  });
  const reply = await new Promise<string>((resolve) => void ChannelControl.ins.loginServer(resolve));
  const { uid, token } = JSON.parse(reply).body;
  // Payments need these values later; `VelmoraChannel.pay`, for example, sends the token with its
  // order.
  Object.assign(GlobalConfig, { uid, token });
  net.init();
  await ServerManager.connect(await ChannelControl.ins.pickGetway(), uid);
  await net.sendAndWait(new pb.cs_gateway_enter_server({ token, onlineId: ENTRANCES[0] }));
  await post('/control/player', JSON.stringify({ uid }));
  await RechargeManager.setup();
}
const signIn = (account: number) => () => EventManager.event(globalEvent.SYN_ACCOUNT, [account, 'secret']);
const post = async (path: string, body: BodyInit) => (await fetch(path, { method: 'POST', body })).json();
const deliveries = () => RechargeManager.checkBuyLimitInfo(SPIRIT_BEANS).payFinTimes;

/** Adds the signature with which the aggregator proves that a message comes from it. */
function signed(fields: Record<string, string>): URLSearchParams {
  // The names are sorted so that the order of the fields does not matter. `sdkUserID: 'anna'` and
  // `channelID: '1'` give `channelID=1&sdkUserID=anna`, to which the key is added before hashing.
  const text = Object.keys(fields)
    .sort()
    .map((name) => `${name}=${fields[name]}`);
  return new URLSearchParams({ ...fields, sign: Md5Util.encrypt(text.join('&') + settings.aggregatorKey) });
}

test('on the web, an order is paid or cancelled on its own page', async () => {
  await loginThrough(98, signIn(510001));
  expect({ ...ChannelConfig }).toMatchObject({ channelUserID: 510001, age: 18 });
  const press = async (button: string) => {
    const page = await vi.waitUntil(() => document.querySelector<HTMLIFrameElement>('dialog iframe'));
    // The buttons do not work until the page's script has run.
    const isLoaded = () => page.contentDocument?.readyState !== 'loading';
    const found = await vi.waitUntil(
      () => isLoaded() && page.contentDocument?.querySelector<HTMLElement>(button),
    );
    found.click();
  };
  const paid = RechargeManager.pay(SPIRIT_BEANS);
  await press('#pay');
  expect((await paid).items).toMatchObject([{ cnt: 60 }]);
  // The old page must be gone before the next order, or `press` would find its frame again.
  await vi.waitFor(() => expect(document.querySelector('dialog')).toBe(null));
  const left = RechargeManager.pay(SPIRIT_BEANS);
  // The order is rejected while `press` is still waiting, before the check below handles it.
  // Without this handler, that would count as an unhandled rejection.
  left.catch(() => {});
  await press('#cancel');
  await expect(left).rejects.toMatchObject({ desc: globalEvent.PAY_CANCLE });
  expect(alert.showFWords).toHaveBeenCalledWith('支付取消啦~');
  // Still the one delivery from the paid order; the cancelled order has added none.
  expect(deliveries()).toBe(1);
});

test('a shop’s app uses its own login and payment, and a payment that is reported twice counts once', async () => {
  app.calls = { getLogicChannel: () => 7 };
  app.channels = {
    async login() {
      const { data } = await post('/user/getToken', signed({ channelID: '1', sdkUserID: 'anna' }));
      return { ...data, sdkUserID: 'anna', channelID: 1 };
    },
    queryAntiAddiction: () => ({ status: 1, age: '20' }),
    async pay({ roleId, productId, price, payNotifyUrl }) {
      const [userID, productID, amount] = [roleId, productId, price].map(String);
      const order = signed({ orderID: 'shop1', userID, productID, amount });
      // Both messages carry the same `orderID`, by which the server can tell that they report one
      // payment.
      for (let time = 0; time < 2; time++) await post(payNotifyUrl, order);
      return { code: '10' };
    },
  };
  await loginThrough(1, () => ChannelControl.ins.login());
  expect({ ...ChannelConfig }).toMatchObject({ subChannelId: 7, age: 20 });
  LocalInfo.uid = GlobalConfig.uid;
  await RechargeManager.pay(SPIRIT_BEANS);
  await vi.waitFor(() => expect(RechargeManager.checkBuyLimitInfo(SPIRIT_BEANS).payOkTimes).toBe(1));
  expect(deliveries()).toBe(1);

  // Codes come as numbers or as text, and the last answer is not JSON. Each of them has to reject
  // the purchase, because otherwise the player would wait forever.
  const ends = [
    [{ code: 33 }, globalEvent.PAY_CANCLE],
    [{ code: '11' }, globalEvent.PAY_FAIL],
    [{ code: 5 }, globalEvent.PAY_FAIL],
    ['java.lang.Error', globalEvent.PAY_FAIL],
  ] as const;
  for (const [answer, desc] of ends) {
    app.channels.pay = () => answer;
    await expect(RechargeManager.pay(SPIRIT_BEANS)).rejects.toMatchObject({ desc });
  }
});

test('an unfinished purchase in the iOS app is finished once at the next start', async () => {
  // Plays the store's list of open transactions, from transaction id to product id. An entry stays
  // until the game calls `finishTransation:`, even if the page is closed in between.
  const unfinished = new Map<string, string>();
  const tell = (transaction: string) => {
    const product = unfinished.get(transaction)!;
    const receipt = signed({ productID: product, transactionID: transaction }).get('sign');
    // The app reports one text with commas, in the order transaction, receipt, full product id.
    // The last part is `com.garden.ios4` for the product bought here.
    window.shell!.onEvent!('ios_verify_payment', [transaction, receipt, APP + product].join());
  };
  app.calls = { getPackName: () => APP };
  app.channels = {
    'pay:': ({ product_id }) => {
      // This id is 2^53 + 1, which a JavaScript number cannot hold: it would turn into
      // 9007199254740992. If the id were converted on its way, `finishTransation:` would not find
      // the entry to delete.
      unfinished.set('9007199254740993', product_id.slice(APP.length));
      tell('9007199254740993');
    },
    'initIAP:': () => [...unfinished.keys()].forEach(tell),
    'finishTransation:': ({ transId }) => void unfinished.delete(transId),
  };
  await loginThrough(80, signIn(510002));
  EventManager.event(globalEvent.IOS_IAP_START);

  // Simulate a player who closes the page before the payment is verified: the request to the game's server gets no
  // reply.
  const answer = vi.spyOn(window, 'fetch').mockImplementationOnce(() => new Promise(() => {}));
  void RechargeManager.pay(SPIRIT_BEANS);
  await vi.waitFor(() => expect(answer).toHaveBeenCalled());
  // Removes the listener of the first login, as closing the page would. Otherwise it could handle
  // the transaction as well when the app reports it again.
  EventManager.offAll('ios_verify_payment');
  // The transaction is still open and nothing is delivered, so the purchase can only be completed
  // by the next start.
  expect([unfinished.size, deliveries()]).toEqual([1, 0]);

  await loginThrough(80, signIn(510002));
  EventManager.event(globalEvent.IOS_IAP_START);
  // `initIAP:` reports the open transaction again. This time the request reaches the server,
  // because only one call of `fetch` was replaced.
  await vi.waitFor(() => expect([unfinished.size, deliveries()]).toEqual([0, 1]));
  // The app reports a cancelled purchase as a failure with this text, and the player must see the
  // message for cancelling.
  window.shell!.onEvent!('ios_pay_failed', 'SKErrorPaymentCancelled');
  expect(alert.showFWords).toHaveBeenCalledWith('支付取消啦~');
});
