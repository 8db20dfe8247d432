/*
 * Drives `RegisterPanel` through its button and fields while `fetch` is replaced, so no account is
 * registered. The first test collects the tips that the mocked `showFWords` receives and the form
 * bodies that are sent. The second checks how the captcha reaches `spVeri` on the web and in the
 * app.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { registerComponents } from '#core/component/registerComponents';
import { fileUrl } from '#engine/download';
import { Events } from '#engine/Events';

/**
 * `vi.mock` is hoisted above the imports, so the object that its factory returns must be hoisted
 * too.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);
vi.mock('#clientCore/frame/DialogMgr', () => ({ DialogMgr: { ins: { open: vi.fn(), close: vi.fn() } } }));

afterEach(() => vi.restoreAllMocks());

test('missing fields are reported in order, and builds for the review register their own person', async () => {
  registerComponents();
  // Must come before the import below: `RegisterPanel` reads both values once, when its module is
  // evaluated.
  vi.stubEnv('VITE_REVIEW_NAME', '北京人');
  vi.stubEnv('VITE_REVIEW_IDENTITY', '445566200212318877');
  const { RegisterPanel } = await import('./RegisterPanel');
  const sent: Record<string, string>[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (_, init) => {
    // Captcha requests have no body, so only registrations are collected.
    if (init?.body) sent.push(Object.fromEntries(init.body as URLSearchParams));
    return new Response('{"result":1,"err_desc":"no"}');
  });
  const panel = new RegisterPanel();
  panel.addEventListeners();
  const apply = async () => {
    // Forgets the tip of the previous click, so that the wait below can count exactly one.
    alert.showFWords.mockClear();
    panel.btnApply.event(Events.CLICK);
    await vi.waitFor(() => expect(alert.showFWords).toHaveBeenCalledOnce());
    return alert.showFWords.mock.lastCall![0];
  };
  // Each tip is expected before the field of its row is filled. The second password is first 'a',
  // which passes the check for empty fields but differs from the first password, and so leads to
  // the last tip.
  const steps = [
    ['inputPw', 'a&b=c+d%', '登录密码不能为空~'],
    ['inputPwSec', 'a', '确认密码不能为空~'],
    ['inputSealName', '李小花', '姓名不能为空~'],
    ['inputIdent', '110101201005311234', '身份证号不能为空~'],
    ['inputVc', 'AC37', '验证码不能为空~'],
    ['inputPwSec', 'a&b=c+d%', '两次密码不一致~'],
  ] as const;
  for (const [field, text, tip] of steps) {
    expect(await apply()).toBe(tip);
    panel[field].text = text;
  }
  expect(await apply()).toBe('no');
  // The refused request has emptied the captcha field, so the same click now stops at that check.
  expect(await apply()).toBe('验证码不能为空~');
  panel.inputVc.text = 'D469';
  vi.spyOn(GlobalConfig, 'isIosTest', 'get').mockReturnValue(true);
  panel.show();
  expect(panel.boxId.visible).toBe(false);
  expect(await apply()).toBe('no');
  expect(sent).toMatchObject([
    { real_name: '李小花', identification: '110101201005311234', passwd: 'a&b=c+d%', game: '695' },
    { real_name: '北京人', identification: '445566200212318877' },
  ]);
});

test.each([false, true])('the captcha comes from the account service; in the app: %s', async (isApp) => {
  registerComponents();
  const { RegisterPanel } = await import('./RegisterPanel');
  vi.spyOn(GlobalConfig, 'isApp', 'get').mockReturnValue(isApp);
  // Fetched before `fetch` is replaced below.
  const picture = await (await fetch(fileUrl('captcha/AC37.png'))).blob();
  const { fetch: fetchFile } = window;
  vi.spyOn(window, 'fetch').mockImplementation(async (address, init) => {
    const isCaptcha = /\/vericode\/generate\?game=695&s=\d+$/.test(`${address}`);
    return isCaptcha && init?.credentials === 'include' ? new Response(picture) : fetchFile(address, init);
  });
  const panel = new RegisterPanel();
  panel.show();
  await vi.waitFor(() => expect(panel.spVeri.isFilledAt(20, 20)).toBe(true));
  expect(panel.spVeri.skin.startsWith('data:')).toBe(!isApp);
});
