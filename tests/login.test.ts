/*
 * Drives the game's page through its login, from the first dialog to the home garden, and checks
 * the outcome on the screen and in the server's own records. The tests share one Playground, so
 * each works with an account of its own, and requests counted on the server are compared with an
 * earlier count. The steps follow the order of the screens: sign in, choose a server, enter.
 * Failures, held files and a store's shell are set up through page routes, init scripts and server
 * controls before the step that meets them.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { EXPERIENCE } from '#rules/item';
import { home } from '#server/gardens/homeData';
import { give } from '#server/item';
import { signed } from '#server/login/signature';
import { OVERLAY } from './inGuide';
import type { Player } from './Player';
import { Playground } from './Playground';
import { watchStart } from './watchStart';

const RIPE_ROSE = 900003;
const LOGIN = 'login2.LoginModule';
const CREATION = 'roleCreate.RoleCreateModule';
const PASSWORD = 'flowers&trees';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * An expression for the page, kept as text because it is used in two ways: `skipStoriesUntil`
 * takes it as it stands, while `isHome` puts `window.` in front and polls it.
 */
const HOME = 'game.ready()';
const isHome = (player: Player) => player.page.waitForFunction(`window.${HOME}`);

/** Signs in with passwords that a password manager fills in: a wrong one, then the right one. */
async function signInByPasswordManager(player: Player): Promise<void> {
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  // A locator looks the field up again at each use, so the same constant serves both attempts even
  // if the form is drawn anew in between.
  const password = player.page.locator('[autocomplete=current-password]');
  await password.fill('wrong');
  await player.tap(`${LOGIN}.btnLogin`);
  // The message shows that the wrong password has been answered. Filling in the right one earlier
  // could change the field while the first attempt is still running.
  await player.waitForText('words.txt', /^账号或密码不对哦~$/);
  await password.fill(PASSWORD);
  await player.tap(`${LOGIN}.btnLogin`);
  await password.waitFor({ state: 'detached' });
}

/**
 * Returns right after the tap on the login button, without waiting for an answer. This lets
 * callers expect either the list of servers or a failure, so each of them has to wait for its own
 * sign of the result.
 */
async function signIn(player: Player, account: string): Promise<void> {
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  await player.write(`${LOGIN}.inputZh`, account);
  await player.write(`${LOGIN}.inputPw`, PASSWORD);
  await player.tap(`${LOGIN}.btnLogin`);
}

test('a new player signs up, reaches the first harvest, and can return with the password alone', async () => {
  const player = await playground.visit();
  await signIn(player, '600001');
  await player.tap(`${LOGIN}.imgServer`);
  await player.tap('dialog.serverList[4]');
  await player.tap('dialog.btnSure');
  await player.waitForText(`${LOGIN}.txSrvName`, /^薰衣草小镇$/);
  await player.tap(`${LOGIN}.boxServer.txTips`);

  const name = `${CREATION}._mcEnterNamePanel.btnSure`;
  await player.skipStoriesUntil(`game.reach('${name}')`);
  await player.tap(name);
  await player.skipStoriesUntil(`game.reach('${CREATION}.btnCreate')`);
  await player.tap(`${CREATION}.btnCreate`);
  await player.skipStoriesUntil(HOME);

  await player.tap(`${OVERLAY}.btnSkip`);
  await player.tap('dialog.btnSure');

  const { world } = playground.server;
  // `items` is read once, before the harvest. The last check of this step therefore relies on the
  // server removing the flower from this same array, and `toContain` compares by identity, so an
  // equal copy would not count.
  const { items } = home(world.player(600001));
  const flower = items.find(({ buildId }) => buildId === RIPE_ROSE)!;
  // On the map an item is addressed by its `getTime`, which is why the flower is first looked up
  // in the server's record.
  await player.waitForText(`map.${flower.getTime}.bubble.txtNum`, /^x3$/);
  await player.tap(`map.${flower.getTime}`);
  await player.waitUntilGone(`map.${flower.getTime}`);
  expect(items).not.toContain(flower);

  await player.page.reload();
  // Covers the whole local storage as one string, so the password would be found under any key.
  expect(await player.page.evaluate(() => JSON.stringify(localStorage))).not.toContain(PASSWORD);
  await signIn(player, '');
  await player.waitForText(`${LOGIN}.txSrvName`, /^薰衣草小镇$/);
  await player.tap(`${LOGIN}.imgServer`);
  await player.waitForText('dialog.curServer.txName', /^薰衣草小镇$/);
  await player.tap('dialog.btnSure');
  // The same account signs in somewhere else, which ends this login.
  await playground.control('session', { uid: 600001 });
  await player.tap(`${LOGIN}.boxServer.txTips`);
  await player.waitForText('dialog.txt', /^登录已失效，请重新登录$/);
  // The wait for `load` has to be registered before the tap that causes the reload. In the other
  // order the event could pass unnoticed and the wait would time out.
  await Promise.all([player.page.waitForEvent('load'), player.tap('dialog.btnSure')]);
  await signInByPasswordManager(player);
  await player.tap(`${LOGIN}.boxServer.txTips`);
  await isHome(player);
});

test('the player gets into the game although requests and the connection fail on the way', async () => {
  const uid = 600002;
  const { server } = playground;
  // With `times: 1` the route removes itself after one aborted request, so the next attempt for
  // the same path goes through.
  const failsOnce = async (page: Page, path: string) => {
    await page.route(path, (route) => route.abort(), { times: 1 });
  };
  const player = await playground.visit((page) => failsOnce(page, '**/fonts/ZCOOLKuaiLe.woff2*'));
  // Counts the requests by name only, not by player, so entries of earlier tests are included.
  // That is why the test compares the difference to `before` and not the plain number.
  const entries = () =>
    server.interceptor!.received.filter(({ name }) => name === 'gateway_enter_server').length;
  const before = entries();

  // The login service does not answer at first.
  await failsOnce(player.page, '**/login/velmora');
  await signIn(player, String(uid));
  await player.waitForText('words.txt', /^平台登录失败了~$/);
  await player.tap('dialog.btnSure');

  // The connection breaks under the list of servers, while the chosen one is asked, and while the garden is prepared.
  await player.waitFor(`${LOGIN}.imgServer`);
  await player.page.evaluate('cc()');
  server.world.playerOrNew(uid);
  await playground.control('cut', { uid, name: 'get_first_recharge_gift_info' });
  // Does nothing until the interceptor calls `delay`, which puts the promise's resolver here.
  // Calling `answer` before the request has arrived would release nothing, and the reply would
  // stay held.
  let answer = () => {};
  const delay = () => new Promise<void>((resolve) => (answer = resolve));
  server.interceptor!.arrange(uid, 'gateway_enter_server', { delay, closesConnection: true });
  for (let time = 0; time < 2; time++) await player.tap(`${LOGIN}.boxServer.txTips`);
  answer();
  await isHome(player);
  // Two taps sent one request, and the game itself sent another one.
  expect(entries() - before).toBe(2);
  // The first request for the font was aborted, so the status `loaded` can only come from a later
  // attempt.
  await player.page.waitForFunction(() =>
    [...document.fonts].some(({ family, status }) => family === 'garden-chinese' && status === 'loaded'),
  );
});

test("while many files load, one of the browser's six connections is free for the sign-in", async () => {
  let areSlow = false;
  let loading = 0;
  let loadingAtSignIn = 0;
  const player = await playground.visit(async (page) => {
    await page.route('**/files/**', async (route) => {
      const url = route.request().url();
      // Only later steps need these tables. The font has begun to load before.
      areSlow ||= url.includes('/garden.json');
      // A counted request is neither continued nor aborted, so it stays open until the end of the
      // test. The font is held whenever it is asked for, the other files only from `garden.json`
      // on, because `areSlow` stays true once it is set.
      if (areSlow || url.includes('/ZCOOLKuaiLe.woff2')) loading++;
      else await route.continue();
    });
    await page.route('**/UserIdentity/authenticate', async (route) => {
      // Takes the count at the moment of the sign-in request, since more files may be asked for
      // afterwards.
      loadingAtSignIn = loading;
      await route.continue();
    });
  });
  await signIn(player, '600003');
  await player.waitFor(`${LOGIN}.imgServer`);
  // Five held files and the sign-in make six. A sixth held file would have left no connection for
  // the sign-in.
  expect(loadingAtSignIn).toBe(5);
});

test("in a store's app its own login leads into the game, unless the app is too old", async () => {
  const address = () => `http://127.0.0.1:${playground.server.port}/user/getToken`;
  let uid = 0;
  // Runs in the test's process although the page calls it. Besides the answer for the game it
  // stores `uid`, which stays 0 until the login has happened.
  const login = async () => {
    const body = new URLSearchParams(signed({ channelID: '1', sdkUserID: 'ben' }));
    const { data } = await (await fetch(address(), { method: 'POST', body })).json();
    uid = data.userID;
    return JSON.stringify({ ...data, sdkUserID: 'ben', channelID: 1 });
  };
  const reported: { dataType: number; roleLevel?: number }[] = [];
  const appOf = (version: string) => async (page: Page) => {
    // Exposed functions return a promise in the page, even for plain values, so the shell below
    // passes the login's answer on with `then`.
    await page.exposeFunction('logInAtShop', login);
    await page.exposeFunction('report', (role: string) => reported.push(JSON.parse(role)));
    // An init script runs before the page's own scripts, so the game finds the shell at its start.
    // The function is sent to the browser as text and can't see `version` here, hence the extra
    // argument.
    await page.addInitScript((getAppVersion) => {
      const answers: Record<string, string> = { getPackName: 'com.garden.store1', getAppVersion };
      window.shell = {
        os: 'android',
        bridge: () => ({
          call: (name) => answers[name],
          callWithBack(answer, type, params) {
            if (type === 'login') void (window as any).logInAtShop().then(answer);
            if (type === 'queryAntiAddiction') answer('{"status":0}');
            if (type === 'report') void (window as any).report(params);
          },
        }),
      };
    }, version);
  };
  const late = await playground.visit(appOf('3.3.0'));
  await late.waitForText('dialog.txt', /^本次测试阶段已经结束/);
  await late.page.close();

  let tableMayCome = () => {};
  // The promise's executor runs at once, so `tableMayCome` is already the resolver when the route
  // below begins to wait for `table`.
  const table = new Promise<void>((resolve) => {
    tableMayCome = resolve;
  });
  const faults = new Set<string>();
  const player = await playground.visit(async (page) => {
    watchStart(page, faults);
    await appOf('3.3.1')(page);
    await page.route('**/tables/garden.json*', async (route) => {
      await table;
      await route.continue();
    });
  });
  await player.tap('dialog.btnSure');
  await player.tap(`${LOGIN}.boxStart.txTips`);
  await player.waitFor(`${LOGIN}.imgServer`);
  await player.waitForText(`${LOGIN}.txVersion`, /^app:3\.3\.1 ver:/);
  const { world } = playground.server;
  // Must come after the list of servers has appeared, because `uid` is set by the login.
  world.playerOrNew(uid);
  const kinds = () => reported.map(({ dataType }) => dataType);
  await player.tap(`${LOGIN}.boxServer.txTips`);
  // The login screen is gone while `garden.json` is still held back, which gives the back key a
  // moment between login and garden.
  await player.page.waitForFunction((name) => !window.game.modules().includes(name), LOGIN);
  // The phone's back key, before the tables have come.
  await player.page.evaluate(() => window.shell!.onBack!());
  tableMayCome();
  await isHome(player);
  expect([...faults]).toEqual([]);
  world.runTransaction(() => give(world, world.player(uid), [{ id: EXPERIENCE, cnt: 1e5 }]));
  // Reports cross from the page to the test with a delay, so the list is polled. `reported` is
  // shared by both visits, and the exact match means that these four, in this order, are
  // everything the test's pages have sent.
  await expect.poll(kinds).toEqual([1, 5, 3, 4]);
});
