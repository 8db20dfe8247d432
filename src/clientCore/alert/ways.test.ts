/*
 * Sends the player through rows of the table `moduleOpen` with `ToolTip.gotoMod`, and checks that
 * either the page opens or a message gives the reason. Both tests share one garden and the state
 * of `ModuleManager`, so the second first closes what the earlier jumps left open. The spy `told`
 * records the messages and still lets them show.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { Namespace } from '#core/base/moduleNames';
import * as xls from '#core/xls/xls';
import { DRAW_EVENT } from '#rules/luckyDrawActivity';
import { FAMILY_MAP } from '#rules/map';
import { enterGarden } from '../../../tests/inGarden';
import { FloatingWords } from './FloatingWords';
import { ALREADY_THERE, ToolTip } from './ToolTip';

const DRAW = 55;
/** Ids in the table `moduleOpen` of pages that open only for players who have paid enough. */
const FOR_PAYERS = [58, 60];
/**
 * Ids in the table `moduleOpen` of pages that are not locked by level or story. The recharge activities check by
 * themselves who can take part.
 */
const OPEN_TO_ALL = [49, 58, 59, 60, 69, 77];
const told = vi.spyOn(FloatingWords, 'show');
const pages = () =>
  xls
    .get('moduleOpen')
    .getValues()
    .filter(({ id, extraData, reqMap }) => extraData && reqMap !== FAMILY_MAP && !FOR_PAYERS.includes(id));

beforeAll(() => enterGarden(6852, { advanced: true }));

test('each jump opens its page, also from another page of the same screen', async () => {
  // The last page comes twice, so that its second jump starts where it leads and must show
  // `ALREADY_THERE`.
  for (const { id, name, extraData } of [...pages(), ...pages().slice(-1)]) {
    const isThere = () => ModuleManager.isAt(name.split('.')[0] as Namespace, JSON.parse(extraData));
    // Read before the jump, because afterwards the page is there in either case.
    const wasThere = isThere();
    told.mockClear();
    ToolTip.gotoMod(id);
    await vi.waitUntil(() => !ModuleManager.opening);
    await vi.waitFor(() => expect(isThere(), `${id} ${name}`).toBe(true));
    expect(told.mock.calls.flat().includes(ALREADY_THERE), `${id} ${name}`).toBe(wasThere);
  }
});

test('a jump to a locked or finished feature shows the reason and opens nothing', () => {
  ModuleManager.closeAllOpenModule();
  const system = SystemOpenManager.ins;
  const features = xls.get('systemTable').getValues();
  for (const { id } of features) system.debugOpen(id, false);
  const locked = xls
    .get('moduleOpen')
    .getValues()
    .filter(({ id, extraData }) => extraData && !OPEN_TO_ALL.includes(id));
  for (const { id, desc } of locked) {
    told.mockClear();
    ToolTip.gotoMod(id);
    // Nothing is awaited after the jump, so exactly one message must appear before `gotoMod`
    // returns.
    expect(told.mock.calls, desc).toEqual([[expect.stringMatching(/^(等级达到|通过主线).+后开启！$/)]]);
  }
  // Unlocks everything again, so that the next jump is refused because of the event's time and not
  // because of a lock.
  for (const { id } of features) system.debugOpen(id, true);

  told.mockClear();
  // Start and end, joined by an underscore, both lie in the past, so the jump must report that the
  // event is over.
  const eventTime = '2020-3-9 8:00:00_2020-04-01 00:00:00';
  system.onAdvOpenStateChange({ eventInfo: [{ id: DRAW_EVENT, eventTime, off: 0 }] } as never);
  ToolTip.gotoMod(DRAW);
  expect(told.mock.calls).toEqual([['活动已经结束了']]);
  // The count can be 0 only because the test closed all modules at its start and none of the
  // refused jumps opened one.
  expect([ModuleManager.opening, ModuleManager.curShowModuleNum]).toEqual([false, 0]);
});
