import { beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { enterAs } from '../../../tests/inPage';
import { GuideMainManager } from './GuideMainManager';

const manager = GuideMainManager.instance;
const position = () => [manager.curGuideInfo.mainID, manager.curGuideInfo.stepID];
const stored = async () => {
  const { guideMainStep, guideSubStep } = await net.sendAndWait(new pb.cs_get_new_player_guide());
  return [guideMainStep, guideSubStep];
};

/** Each step asks for an operation of its own name. */
const step = (mainID: number, stepID: number, more: object = {}) => ({
  mainID,
  stepID,
  openLevel: 0,
  type: 0,
  operationBehavior: `do ${mainID}-${stepID}`,
  showMaskBehavior: 'opened',
  skip: { v1: 0, v2: 0 },
  ...more,
});
const steps = [
  step(1, 1),
  step(1, 2, { skip: { v1: 1, v2: 1 } }),
  step(2, 1, { type: 4 }),
  step(3, 1, { openLevel: 5 }),
  step(3, 2, { type: 4, skip: { v1: 99, v2: 1 } }),
];

beforeAll(async () => {
  await enterAs(6801);
  await xls.load('newPlayerGuide');
  vi.spyOn(xls.get('newPlayerGuide'), 'getValues').mockReturnValue(steps as never);
  GlobalConfig.isGuideOpen = true;
  manager.setUp();
});

test('the guide goes on from chain to chain, rests, and wakes at its level', async () => {
  manager.initGuideStep(1, 2);
  expect(position()).toEqual([1, 1]);
  manager.startGuide();
  guide.did('do 1-2');
  expect(position()).toEqual([1, 1]);
  guide.did('do 1-1');
  guide.did('do 1-2');
  expect([position(), manager.isGuideAction, await stored()]).toEqual([[2, 1], true, [2, 1]]);
  guide.did('do 2-1');
  expect([position(), manager.isGuideAction, await stored()]).toEqual([[99, 1], false, [99, 1]]);

  LocalInfo.userInfo.userLv = 4;
  manager.checkGuideByLevelUp();
  expect(manager.isGuideAction).toBe(false);
  LocalInfo.userInfo.userLv = 5;
  manager.checkGuideByLevelUp();
  expect([position(), manager.isGuideAction]).toEqual([[3, 1], true]);
  manager.setPartGuideCompleteState();
});

test('where a guide is over or switched off, nothing is asked of the player', () => {
  manager.initGuideStep(3, 2);
  expect(position()).toEqual([99, 1]);
  GlobalConfig.isGuideOpen = false;
  manager.initGuideStep(1, 1);
  manager.startGuide();
  manager.checkGuideByLevelUp();
  expect([position(), manager.isGuideAction]).toEqual([[99, 1], false]);
  expect(manager.curGuideInfo.operationBehavior).toBeUndefined();
});
