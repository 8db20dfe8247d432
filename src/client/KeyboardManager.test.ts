import { afterEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SystemInfoManageer } from '#clientCore/frame/SystemInfoManageer';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { KeyboardManager } from './KeyboardManager';

const { domain } = GlobalConfig;
afterEach(() => {
  GlobalConfig.domain = domain;
  SystemInfoManageer.debugMode = true;
  stage.offAllCaller(KeyboardManager);
});

test.each([
  { where: 'the public game', domain, debug: true, opened: [] },
  { where: 'the internal network', domain: 'garden.example', debug: false, opened: [] },
  {
    where: 'the internal network in debug mode',
    domain: 'garden.example',
    debug: true,
    opened: [
      ['moneyShop.MoneyShopModule', undefined],
      ['commonShop.CommonShopModule', 4],
    ],
  },
])('keys in $where', ({ domain: address, debug, opened }) => {
  const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  open.mockClear();
  GlobalConfig.domain = address;
  SystemInfoManageer.debugMode = debug;
  KeyboardManager.setUp();
  const press = (code: string, keys: object) =>
    stage.event(Events.KEY_DOWN, new KeyboardEvent('keydown', { code, ...keys }));
  press('KeyM', {});
  press('KeyM', { shiftKey: true, ctrlKey: true });
  press('KeyQ', { shiftKey: true, ctrlKey: true });
  expect(open.mock.calls).toEqual(opened);
});
