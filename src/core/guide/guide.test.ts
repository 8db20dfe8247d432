/*
 * Runs the guide module against the real `EventManager` and records what it fires. `step` is
 * handed over through a getter, so a test changes the current step by assigning the variable.
 * Reported states and actions then leave their traces in `heard`, which is emptied before each
 * test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { BC } from '../event/BC';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import * as guide from './guide';

const manager = {};
const heard: unknown[] = [];
let step: guide.GuideStep;

class Screen extends Sprite {
  btnSure = new Sprite();
  cell = new Sprite();
}

beforeEach(() => {
  heard.length = 0;
  guide.setSource(() => step);
  // The rest parameter keeps the argument count: a highlighted node is recorded as `[node]`, the
  // whole stage as `[]`.
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, manager, (...target) => heard.push(target));
  EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, manager, () => heard.push('done'));
});
afterEach(() => void EventManager.offAllCaller(manager));

test('the guide finds its targets in a screen once the awaited state is reached, until the screen closes', () => {
  const screen = new Screen();
  const { btnSure, cell } = screen;
  const inCell = { cell, guideRealTarget: btnSure };
  const ask = (objectName: string, moduleName = 'shopModule') => {
    step = { moduleName, objectName, showMaskBehavior: 'shopModuleOpen' };
    // A state that the step does not wait for must add no entry.
    guide.reportState('somethingElse');
    guide.reportState('shopModuleOpen');
    return heard.splice(0);
  };
  const special: Record<string, guide.GuideTarget> = { firstCell: inCell, '': null };
  guide.provideTargets(screen, 'shopModule', (name) => special[name]);
  expect(ask('btnSure')).toEqual([[btnSure]]);
  expect(ask('firstCell')).toEqual([[inCell]]);
  expect(ask('')).toEqual([[]]);
  // `width` is a field of the screen but not a `Sprite`, so no highlight is requested.
  expect(ask('width')).toEqual([]);
  expect(ask('btnSure', 'taskModule')).toEqual([]);
  BC.removeEvent(screen);
  expect(ask('btnSure')).toEqual([]);
});

test('only the action that the step asks for completes it', () => {
  step = { operationBehavior: 'clickShopCloseBtn' };
  guide.reportAction('clickBlank');
  guide.reportAction('clickShopCloseBtn');
  // An unset `operationBehavior` is undefined, which does not equal the empty string.
  step = {};
  guide.reportAction('');
  expect(heard).toEqual(['done']);
});
