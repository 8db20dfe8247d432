/*
 * Drives the shared `AdventureManager` instance through story passing, chest claims, reconnection,
 * overlapping requests and challenge purchases. `control` changes the player's data or delays a
 * reply, and the assertions then read what the manager holds. The manager outlives each test, so
 * `beforeEach` enters as a new player and reloads the chapters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { control, enterAs } from '../../../tests/inPage';
import { AdventureManager } from './AdventureManager';
import { STAGE_STATU } from './StageInfo';

/**
 * Vitest moves `vi.mock` above the imports, so the mock that its factory uses must be hoisted as
 * well.
 */
const showReward = vi.hoisted(() => vi.fn());
vi.mock('#clientCore/alert/alert', () => ({ showReward }));

let uid = 6100;
const adventure = AdventureManager.instance;
const owner = {};
let announced: number[] = [];

beforeEach(async () => {
  await enterAs(++uid);
  await Promise.all([adventure.loadXml(), xls.load('global')]);
  await adventure.updateAllByType(0);
  // Loading announces stages that were not known as passed before, so the list is emptied and the
  // listener added only after the load.
  announced = [];
  EventManager.offAllCaller(owner);
  EventManager.on(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, owner, (id: number) => announced.push(id));
  showReward.mockClear();
});

test('passing a story and claiming a chest update the stage, and fire an event', async () => {
  expect(adventure.getAllChapterInfos().map(({ id, srvData }) => [id, srvData.isOpen])).toEqual([
    [101, 1],
    [102, 0],
  ]);
  const story = adventure.getOneStageInfo(10101)!;
  await adventure.passStory(story);
  expect([story.state, adventure.getOneChaperInfo(101)!.nowStageIdx]).toEqual([STAGE_STATU.REWARDED, 1]);
  // This changes the server's record but not the loaded stage. `getReward` sends just the id,
  // without checking the local state.
  await control('player', { uid, adventure: { stages: { 10103: STAGE_STATU.COMPLETE } } });
  const stage = adventure.getOneStageInfo(10103)!;
  await adventure.getReward(stage);
  expect(stage.state).toBe(STAGE_STATU.REWARDED);
  expect(showReward.mock.calls).toEqual([[[{ itemID: 1550001, itemNum: 5 }]]]);
  // 10103 appears twice because `updateOneStageInfo` announces it and `getReward` then announces
  // it again.
  expect(announced).toEqual([10101, 10103, 10103]);
  await expect(adventure.getReward(stage)).rejects.toMatchObject({ id: 1209004 });
  await expect(adventure.passStory(adventure.getOneStageInfo(10105)!)).rejects.toMatchObject({ id: 1209002 });
});

test('after a lost connection, stages passed meanwhile fire an event, and a passed boss opens the next chapter', async () => {
  const stages = Object.fromEntries(Array.from({ length: 8 }, (_, index) => [10101 + index, 1]));
  await control('player', { uid, adventure: { stages } });
  EventManager.event('reconnected');
  await vi.waitFor(() => expect(announced).toEqual(Object.keys(stages).map(Number)));
  const [first, second] = adventure.getAllChapterInfos();
  expect([first.isAllStageComplete, first.getAllStageReward, first.bossStageStatu, first.bossId]).toEqual([
    true,
    false,
    STAGE_STATU.COMPLETE,
    1700007,
  ]);
  expect(second.srvData.isOpen).toBe(1);
});

test('the reply to an older request does not replace a newer list', async () => {
  await control('delay', { uid, name: 'get_adventure_open_chapter', ms: 150 });
  const slow = adventure.updateAllByType(0);
  await adventure.updateAllByType(0);
  const newest = adventure.getOneChaperInfo(101);
  await slow;
  // If the slow request is number 5, the next is 6. Once reply 6 has set `lastShown`, reply 5 is
  // dropped. Applying it would have built new `ChapterInfo` objects, so the check compares
  // identity.
  expect(adventure.getOneChaperInfo(101)).toBe(newest);
});

test('more challenges of the secret chronicles can be bought, up to a limit', async () => {
  await control('player', { uid, bags: { items: { 9900002: 50 } } });
  await adventure.updateAllByType(2);
  expect(adventure.getMwlCntInfo()).toEqual({
    passCnt: 0,
    totalCnt: 3,
    buyTime: 0,
    canBuyTime: 3,
    buyPrice: 20,
  });
  await adventure.buyMwlTimes();
  await adventure.buyMwlTimes();
  await expect(adventure.buyMwlTimes()).rejects.toMatchObject({ id: 1201010 });
  // Each purchase adds one challenge, 3 + 2 = 5, and the refused one changes neither count.
  expect(adventure.getMwlCntInfo()).toMatchObject({ totalCnt: 5, buyTime: 2 });
});
