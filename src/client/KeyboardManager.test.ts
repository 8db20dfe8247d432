/*
 * Checks where the debug keys work and which hosts count as private. Each case sets the address
 * and debug mode, registers the keys, fires key events on the stage and compares the modules
 * opened.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { isPrivateHost } from '#clientCore/debug/hasDebugKeys';
import { SystemInfoManageer } from '#clientCore/debug/SystemInfoManageer';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { KeyboardManager } from './KeyboardManager';

const { domain } = GlobalConfig;
// Without removing the listener, keys from an earlier case would still act in the next one.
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
])('debug keys in $where', ({ domain: address, debug, opened }) => {
  const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  // Spying again returns the same spy, which still holds the calls of the previous case.
  open.mockClear();
  GlobalConfig.domain = address;
  SystemInfoManageer.debugMode = debug;
  KeyboardManager.setUp();
  const press = (code: string, keys: object) =>
    stage.event(Events.KEY_DOWN, new KeyboardEvent('keydown', { code, ...keys }));
  // These keys do nothing, because no player has entered the game.
  for (const code of ['KeyF', 'KeyP', 'KeyV']) press(code, { shiftKey: true });
  expect(UIManager.showUIFlag).toBe(true);
  press('KeyM', {});
  // Only the Shift table has `KeyM`, so this opens one module.
  press('KeyM', { shiftKey: true, ctrlKey: true });
  // Only the Ctrl table has `KeyQ`.
  press('KeyQ', { shiftKey: true, ctrlKey: true });
  expect(open.mock.calls).toEqual(opened);
});

test('recognises private hosts', () => {
  const own = ['localhost', '127.0.0.1', '10.2.3.4', '172.31.0.9', '192.168.1.5', '[::1]', 'desk.local'];
  const others = ['mirror.example', '172.32.0.9', '110.2.3.4', '10.0.0.1.example', 'localhost.example'];
  expect([...own, ...others].filter(isPrivateHost)).toEqual(own);
});
