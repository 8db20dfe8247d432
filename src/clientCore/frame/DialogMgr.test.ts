/*
 * Drives dialogs and modules through opening, closing and mask taps on a real stage, and reads the
 * result from the children of the main layer. The managers and layers are shared by all tests, so
 * each test must leave them empty. Closing is animated, which is why many checks wait for the
 * final order.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { BaseModule } from '#core/base/BaseModule';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { DialogMgr } from './DialogMgr';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { MaskManager } from './MaskManager';
import { ModuleMgr } from './ModuleMgr';
import { setUpFrame } from './setUpFrame';

beforeAll(async () => {
  await stage.start(document.body);
  await setUpFrame();
  // Speeds up the time of Pixi's shared ticker, so that animations driven by it end sooner.
  Ticker.shared.speed = 8;
});
afterEach(() => {
  DialogMgr.ins.closeAllDialog();
  // Also removes screens that a test added to the layer directly.
  LayerManager.mainLayer.removeChildren();
});

function make(name: string, flags: Partial<BaseModule> = {}): BaseModule {
  const screen = new BaseModule();
  screen.size(400, 300);
  return Object.assign(screen, { name, ...flags });
}
/**
 * Lists the layer from back to front. A child without a name is taken for the mask.
 */
const order = () => LayerManager.mainLayer.children.map(({ name }) => name || 'mask').join(' ');
const settled = (expected: string) => vi.waitFor(() => expect(order()).toBe(expected));

test('a dialog is shown at once, and can be opened again, even while it is still shrinking', async () => {
  const dialog = make('dialog');
  const bound = vi.spyOn(dialog, 'addEventListeners');
  const shown = vi.spyOn(dialog, 'popupOver');
  void DialogMgr.ins.open(dialog);
  expect([order(), bound.mock.calls.length]).toEqual(['mask dialog', 1]);
  await vi.waitFor(() => expect(shown).toHaveBeenCalled());
  DialogMgr.ins.close(dialog);
  void DialogMgr.ins.open(dialog, false);
  // Checked without waiting: the listeners are bound a second time, and the dialog is back at full
  // scale.
  expect([order(), bound.mock.calls.length, dialog.scaleX]).toEqual(['mask dialog', 2, 1]);
  // Leaves time for the interrupted shrinking to end, which must not remove the reopened dialog.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([order(), DialogMgr.ins.curShowPanelNum]).toEqual(['mask dialog', 1]);
  // Destroying a dialog without `close` must also remove the mask and correct the count.
  dialog.destroy();
  expect([order(), DialogMgr.ins.curShowPanelNum]).toEqual(['', 0]);
});

test('a dialog is not shown if a preload fails or if it was closed while loading', async () => {
  const failing = make('failing');
  holds.map.take(failing);
  failing.addPreLoad(Promise.reject(new Error('gone')));
  await expect(DialogMgr.ins.open(failing)).rejects.toThrow('gone');
  // The failed dialog had taken this hold, and must not keep it.
  expect(holds.map.held).toBe(false);
  const closing = make('closing');
  closing.addPreLoad(Promise.resolve());
  const opened = DialogMgr.ins.open(closing);
  DialogMgr.ins.close(closing);
  // Closing during the preload makes `open` resolve without showing anything, rather than reject.
  await opened;
  expect(order()).toBe('');
  await vi.waitFor(() => expect(LayerManager.loadingLayer.children).toEqual([]));
});

test('a dialog that has begun to close no longer waits for replies', async () => {
  const dialog = make('dialog');
  void DialogMgr.ins.open(dialog);
  const reply = dialog.wait(Promise.resolve());
  DialogMgr.ins.close(dialog);
  // The awaited promise had already resolved, but `close` ran before its result could be
  // delivered.
  await expect(reply).rejects.toBeDefined();
  // Still shrinking, so the rejection came from the start of closing, not from its end.
  expect(dialog.closed).toBe(false);
});

test('the mask lies under the topmost window, and moves none above a full-screen module', async () => {
  const popUp = make('popUp', { isMod: true });
  const dialog = make('dialog');
  ModuleMgr.ins.open(popUp);
  void DialogMgr.ins.open(dialog);
  expect(order()).toBe('popUp mask dialog');
  DialogMgr.ins.close(dialog);
  // `popUp` is now the topmost window, so the mask moves beneath it.
  await settled('mask popUp');
  LayerManager.mainLayer.addChild(make('full', { isMod: true, fullScreen: true }));
  void DialogMgr.ins.open(dialog);
  expect(order()).toBe('popUp full mask dialog');
  DialogMgr.ins.close(dialog);
  // With a full-screen module on top, the mask goes away instead of moving down to `popUp`.
  await settled('popUp full');
  DialogMgr.ins.close(popUp);
  await settled('full');
});

test('a tap on the mask closes the topmost screen that allows it, and a double tap closes only one', async () => {
  const below = make('below', { isMod: true, sideClose: true });
  const above = make('above', { isMod: true, sideClose: true });
  const stubborn = make('stubborn');
  ModuleMgr.ins.open(below);
  ModuleMgr.ins.open(above);
  void DialogMgr.ins.open(stubborn);
  // The order is below, above, mask, stubborn, so index 2 is the mask.
  const mask = LayerManager.mainLayer.children[2];
  mask.event(Events.CLICK);
  mask.event(Events.CLICK);
  // `stubborn` lacks `sideClose`, so the first tap closes `above`. The second comes while `above`
  // is closing, and must not reach `below`.
  await settled('below mask stubborn');
  stubborn.destroy();
  MaskManager.onMask();
  await settled('');
});
