/*
 * Checks signing in, reconnecting, registering and paying. Some tests send real requests to one
 * server that runs for the whole file, and others call the route functions directly with an
 * invented `Visit`, which lets them choose the address and cookies. The tests on the shared server
 * also share its world and clock, so they use different account numbers to keep out of each
 * other's way.
 */
import { createHash } from 'node:crypto';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { ageScope } from '#rules/realName';
import { picture } from '../art/picture';
import { TestClient } from '../tests/TestClient';
import { GameServer } from './core/GameServer';
import type { Visit } from './core/routes';
import { settings } from './core/settings';
import { World } from './core/World';
import { FIRST_SIMULATED_MEMBER, SIMULATED_MEMBERS } from './family/simulatedFamilies';
import { count } from './item';
import { accountRoutes } from './login/accounts';
import { captchaRoutes } from './login/captcha';
import { signed } from './login/signature';

// Vitest moves this call above the imports, so the captcha route gets the replacement too. No
// image is drawn, and a test can read the captcha's code from the arguments of the recorded call.
vi.mock('../art/picture', () => ({ picture: vi.fn(async () => new Uint8Array()) }));

import { NEIGHBOURS } from './neighbours/profiles';

const SPIRIT_BEANS = 9900003;
let server: GameServer;
beforeAll(async () => {
  server = await GameServer.start();
});
afterAll(() => server.stop());

/**
 * Sends the fields as a form, as `URLSearchParams` encodes them, so characters such as & and % in
 * a value arrive unchanged.
 */
async function ask(path: string, fields: Record<string, string>, cookie = ''): Promise<any> {
  const address = `http://127.0.0.1:${server.port}${path}`;
  const answer = await fetch(address, {
    method: 'POST',
    body: new URLSearchParams(fields),
    headers: { cookie },
  });
  return answer.json();
}
/**
 * A visitor without cookies, who also drops those that the server sets.
 */
const STRANGER: Visit = {
  address: '127.0.0.1',
  hasLeft: () => false,
  cookie: () => undefined,
  setCookie: () => {},
};

/** Returns a visit from a browser with these cookies. */
const visitWith = (cookies: Map<string, string>, address = STRANGER.address): Visit => ({
  ...STRANGER,
  address,
  // The caller's map acts as the browser. Passing the same map again means the same browser, and a
  // copy means one that misses later changes to the cookies.
  cookie: (name) => cookies.get(name),
  setCookie: (name, value) => void cookies.set(name, value),
});

const signIn = (account: string, passwd: string) => ask('/UserIdentity/authenticate', { account, passwd });

test('signing in with a free number creates an account that needs its password', async () => {
  // The special characters would break a form that is not encoded properly, and the text is
  // unusual enough to search for in the saved world.
  const password = 'a&b=c+d%';
  // Both requests find the number free, but only one of the two passwords may become the
  // account's.
  const both = await Promise.all([signIn('4711', password), signIn('4711', 'other')]);
  expect(both.filter(({ result }) => result === 0)).toHaveLength(1);
  const [{ data }] = [await signIn('4712', password)];
  expect(await signIn('4712', 'other')).toMatchObject({ result: 1 });
  expect(JSON.stringify(server.world.toSave())).not.toContain(password);
  // The `sid` from signing in is exchanged for a session token. The two are not interchangeable:
  // the token is refused as a `sid` at the end of this test.
  const { body } = await ask('/login/velmora', { sid: data.sid });
  expect([body.uid, server.world.sessions.uidOf(body.token)]).toEqual([4712, 4712]);
  expect(JSON.stringify(server.world.toSave())).not.toContain(body.token);
  expect(await ask('/login/velmora', { sid: body.token })).toEqual({});
});

test('an unknown entrance is refused, and reconnecting works without one', async () => {
  const { port, world } = server;
  const token = world.sessions.open(world.playerOrNew(4721).uid);
  const refusal = 'unknown entrance';
  for (const onlineId of [0, 99999])
    await expect(TestClient.enter(port, token, onlineId)).rejects.toThrow(refusal);
  const client = await TestClient.connect(port);
  const comeBack = (onlineId?: number) => client.get('gateway_player_reconnect', { token, onlineId });
  // This refusal must leave the connection and the session usable, because the next line
  // reconnects with both.
  await expect(comeBack(99999)).rejects.toThrow(refusal);
  await comeBack();
});

test('after a few wrong passwords a visitor has to wait, even if they come at the same time', async () => {
  await signIn('4713', 'right');
  // All 30 guesses arrive before the first is answered, so the limit has to count attempts that
  // are still being checked. Only five learn that the password is wrong.
  const guesses = await Promise.all(Array.from({ length: 30 }, (_, guess) => signIn('4713', `${guess}`)));
  expect(guesses.filter(({ err_desc }) => err_desc === '账号或密码不对哦~')).toHaveLength(5);
  // Even the right password is refused now, with a text that names the seconds to wait. Another
  // account can still sign in from the same address, and this account from another one.
  expect(await signIn('4713', 'right')).toMatchObject({
    result: 1,
    err_desc: expect.stringContaining('秒后'),
  });
  expect(await signIn('4714', 'somebody else')).toMatchObject({ result: 0 });
  const cookies = new Map<string, string>();
  const signInFrom = (place: string, passwd = 'right') =>
    accountRoutes['/UserIdentity/authenticate']!(
      server.world,
      { account: '4713', passwd },
      visitWith(cookies, place),
    );
  expect(await signInFrom('192.168.1.9')).toMatchObject({ result: 0 });
  // The owner's browser can still sign in from the blocked address, even if somebody uses its cookie for wrong guesses
  // at another address.
  for (let guess = 0; guess < 6; guess++) await signInFrom('10.0.0.9', 'wrong');
  expect(await signInFrom('127.0.0.1')).toMatchObject({ result: 0 });
  // Ends the wait. Signing in twice shows that the first success does not start a new one.
  server.world.clock.advance(30);
  for (let time = 0; time < 2; time++) expect(await signIn('4713', 'right')).toMatchObject({ result: 0 });
});

test('behind a proxy, wrong passwords make only the visitor wait who sent them', async () => {
  const { addressHeader } = settings;
  // `settings` is shared by the whole file, so the old value has to come back even if the test
  // fails.
  onTestFinished(() => {
    settings.addressHeader = addressHeader;
  });
  settings.addressHeader = 'X-Real-IP';
  const signInFrom = async (address: string, passwd: string) => {
    const body = new URLSearchParams({ account: '4716', passwd });
    const url = `http://127.0.0.1:${server.port}/UserIdentity/authenticate`;
    const answer = await fetch(url, { method: 'POST', body, headers: { 'x-real-ip': address } });
    return (await answer.json()).result;
  };
  await signInFrom('203.0.113.1', 'right');
  // Some proxies append the address to the header that the visitor has sent, here with an invented address.
  for (let guess = 0; guess < 6; guess++) await signInFrom(`10.0.0.${guess}, 203.0.113.2`, 'wrong');
  // The six guesses came with six different invented addresses in front. They add up to a block
  // only because the server goes by the last address in the header.
  expect(await signInFrom('203.0.113.2', 'right')).toBe(1);
  expect(await signInFrom('203.0.113.1', 'right')).toBe(0);
});

test('an account remembers its last four browsers, and guesses from their address do not lock them out', async () => {
  const world = new World();
  const browsers = Array.from({ length: 5 }, () => new Map<string, string>());
  const [first, second, third, fourth, fifth] = browsers;
  const signInWith = async (cookies: Map<string, string>, passwd = 'mine') => {
    const visit = visitWith(cookies, '10.0.0.1');
    const fields = { account: '4715', passwd };
    return (await accountRoutes['/UserIdentity/authenticate']!(world, fields, visit)).result;
  };
  const guessWith = async (cookies: Map<string, string>) => {
    for (let guess = 0; guess < 6; guess++) await signInWith(cookies, 'wrong');
  };

  await signInWith(first);
  // With one browser, the saved format is the same as in earlier versions: the hash of one token.
  const digest = createHash('sha256').update(first.get('browser')!).digest('base64url');
  expect(world.recordsOf('ownBrowsers').get(4715)).toBe(digest);
  for (const browser of [second, third, fourth]) await signInWith(browser);
  // An empty map is a browser that the account does not know. Its guesses block the address for
  // other unknown browsers.
  await guessWith(new Map());
  // The order matters: afterwards `first` is the browser used most recently and `second` the one
  // unused for longest. That is why `second` is forgotten when `fifth` signs in, although `first`
  // was the earliest.
  for (const browser of [second, third, fourth, first]) expect(await signInWith(browser)).toBe(0);
  expect(await signInWith(fifth)).toBe(1);

  world.clock.advance(30);
  expect(await signInWith(fifth)).toBe(0);
  await guessWith(new Map());
  // Guesses with a known browser's cookie count against that browser, so `third` has to wait while
  // the other known ones do not.
  await guessWith(third);
  const results: number[] = [];
  for (const browser of browsers) results.push(await signInWith(browser));
  expect(results, 'the second browser is forgotten, and the third has to wait').toEqual([0, 1, 1, 0, 0]);
});

test('if too many players sign in at once, some are refused, and can sign in later', async () => {
  const crowd = Array.from({ length: 100 }, (_, index) => String(4800 + index));
  const answers = await Promise.all(crowd.map((account) => signIn(account, 'mine')));
  const refused = crowd.filter((_, index) => answers[index].result !== 0);
  // How many are refused depends on the speed of the machine, so the test only requires that a
  // fair number fail and a fair number succeed.
  expect(refused.length).toBeGreaterThan(10);
  expect(refused.length).toBeLessThan(90);
  // A refused sign-in must not leave the number taken or blocked.
  expect(await signIn(refused[0], 'mine')).toMatchObject({ result: 0 });
});

test("many sign-ins from one address block neither other addresses nor an account's own browser", async () => {
  // The variable is replaced by a reloaded copy below, so the crowd does not burden the world of
  // the shared server.
  let { world } = server;
  const signInFrom = (place: string, account: number, cookies = new Map<string, string>()) =>
    accountRoutes['/UserIdentity/authenticate']!(
      world,
      { account: String(account), passwd: 'mine' },
      visitWith(cookies, place),
    );
  const own = new Map<string, string>();
  await signInFrom('10.0.0.1', 4797, own);
  // Sign in to another account in the same browser.
  await signInFrom('10.0.0.1', 4796, own);
  // The response to this sign-in does not reach the browser, so the browser's cookies stay as they are.
  await signInFrom('10.0.0.1', 4797, new Map(own));
  // Signs in with a new browser, so that `own` stays unknown to account 4798.
  await signInFrom('10.0.0.1', 4798);
  // The browser must also be known after a restart of the server.
  world = new World(structuredClone(world.toSave()));
  // The crowd is deliberately not awaited here, so that its sign-ins are still running when the
  // next ones arrive. The results are collected at the end.
  const crowd = Array.from({ length: 100 }, (_, index) => signInFrom('10.0.0.1', 4900 + index));
  const others = Array.from({ length: 12 }, (_, index) => signInFrom('10.0.0.2', 4780 + index));
  // The cookies in `own` belong to accounts 4796 and 4797. For 4798 they count for nothing, so
  // this sign-in shares the fate of the crowd at its address.
  expect(await signInFrom('10.0.0.1', 4798, new Map(own)), 'another’s browser').toMatchObject({ result: 1 });
  expect(await signInFrom('10.0.0.1', 4797, own)).toMatchObject({ result: 0 });
  expect((await Promise.all(others)).every(({ result }) => result === 0)).toBe(true);
  expect((await Promise.all(crowd)).some(({ result }) => result !== 0)).toBe(true);
});

// The last row takes the highest number in the range of simulated members. No such player exists
// yet, so the refusal has to come from the range and not from finding a player.
test.each([
  ['number 0', '0'],
  ['a text', 'x1'],
  ['a number above the limit', '13800138000'],
  ['a simulated player', String(NEIGHBOURS[0].uid)],
  ['a simulated player who is not created yet', String(FIRST_SIMULATED_MEMBER + SIMULATED_MEMBERS - 1)],
])('nobody signs in as %s', async (_, account) => {
  expect(await signIn(account, 'secret')).toMatchObject({ result: 1, err_desc: expect.any(String) });
});

test('the number of a player from a shop cannot be used to sign in, even before the player has a role', async () => {
  const { data } = await ask('/user/getToken', signed({ channelID: '1', sdkUserID: 'mia' }));
  // Signing in with a free number would create an account, so the number must count as taken as
  // soon as the shop's player has it.
  expect(await signIn(String(data.userID), 'secret')).toMatchObject({ result: 1 });
});

test("a right captcha creates an account, which stores the player's age", async () => {
  const world = new World();
  const visit = visitWith(new Map());
  // Digits 7 to 14 of the identification are the date of birth, here 20100531. The changed one
  // below contains 20101331, which has no valid month.
  const form = { real_name: '李小花', identification: '110101201005311234', passwd: 'p', sec_passwd: 'p' };
  const register = async (change: object = {}) => {
    // Each attempt asks for a new captcha, then reads its code from the path of the picture. The
    // code is entered in lower case, which must be accepted. `change` is spread last, so it can
    // replace even the right code.
    await captchaRoutes['/vericode/generate']!(world, {}, visit);
    const [, code] = /^captcha\/(\w+)-\w+\.png$/.exec(vi.mocked(picture).mock.lastCall![0])!;
    const vericode = code.toLowerCase();
    return accountRoutes['/gameRegister/registerReal']!(world, { ...form, vericode, ...change }, visit);
  };
  expect(await register({ vericode: 'none' })).toMatchObject({ result: 1, err_desc: '验证码不对哦~' });
  expect(await register({ identification: '110101201013311234' })).toMatchObject({ result: 1 });
  const { data } = await register();
  const account = String(data!.uid);
  const signIn = await accountRoutes['/UserIdentity/authenticate']!(world, { account, passwd: 'p' }, visit);
  const { sid } = signIn.data!;
  expect(await accountRoutes['/UserIdentity/check']!(world, { sid }, visit)).toMatchObject({
    data: { uid: data!.uid, ageScope: ageScope('2010-05-31', new Date()) },
  });

  // Forgets the pictures of the earlier attempts, which would otherwise fail the check below.
  vi.mocked(picture).mockClear();
  await captchaRoutes['/vericode/generate']!(world, {}, { ...visit, hasLeft: () => true });
  expect(picture, 'not drawn for a client that has disconnected').not.toHaveBeenCalled();
});

test('a public server refuses the developers’ logins', async () => {
  expect(await ask('/login/test', { account: '4712', age: '18' })).toEqual({});
  expect(await ask('/login/developer', {})).toMatchObject({ result: 1 });
});

test('the cash desk escapes the fields of an order', async () => {
  // A signature does not limit what a field contains, so the page has to write the angle brackets
  // as character references. The browser then shows them as text.
  const { data } = await ask(
    '/pay/getH5OrderID',
    signed({ userID: '1', productID: '4', amount: '<img src=x>' }),
  );
  const page = await fetch(`http://127.0.0.1:${server.port}/pay/h5?orderID=${data.orderID}`);
  expect(await page.text()).toContain('¥&#60;img src=x&#62;');
});

test('a paid product is given once, and only if the aggregator has signed the payment', async () => {
  const player = server.world.playerOrNew(4720);
  const before = count(player, SPIRIT_BEANS);
  const order = { orderID: 'one', userID: '4720', productID: '4', amount: '6' };
  // Both refused payments carry the same order number as the valid one that follows, so a refusal
  // must not mark the order as delivered. The second is signed properly, but its amount does not
  // fit the product.
  expect(await ask('/order/paid', { ...order, sign: 'guessed' })).toMatchObject({ result: 1 });
  expect(await ask('/order/paid', signed({ ...order, amount: '1' }))).toMatchObject({ result: 1 });
  // A repeated notice of a payment is answered with success as well, but gives nothing more: the
  // count below rises by 60, not 120.
  for (let time = 0; time < 2; time++) expect(await ask('/order/paid', signed(order))).toEqual({ result: 0 });
  // The user is changed after signing, so the signature no longer fits the fields.
  expect(await ask('/order/paid', { ...signed(order), userID: '4721' })).toMatchObject({ result: 1 });
  expect(count(player, SPIRIT_BEANS) - before).toBe(60);

  const token = server.world.sessions.open(player.uid);
  const { data } = await ask('/order/web', { token, productID: '4' });
  expect(await ask('/order/web', { token, productID: ' 4' }), 'the same order').toMatchObject({ data });
  // The array settles the same order twice, one after the other. Only the first succeeds, which
  // brings the total to 60 + 60 = 120.
  const settled = [await ask('/pay/h5/settle', data), await ask('/pay/h5/settle', data)];
  expect(settled.map(({ result }) => result)).toEqual([0, 1]);
  expect(count(player, SPIRIT_BEANS) - before).toBe(120);
  // Only the first order is still stored. The second was paid at the game's own cash desk, where orders cost nothing.
  // The server deletes free orders, because players could fill the disk with them.
  expect(Object.keys(server.world.toSave().records.deliveredOrders)).toEqual(['one']);
});
