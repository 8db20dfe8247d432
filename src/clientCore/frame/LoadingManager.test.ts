/*
 * Drives the loading views on a real stage and checks their texts, their presence on the loading
 * layer and whether taps get through. After one setup the tests share that layer, the progress and
 * the input holds, so a test clears its views before the next one starts. Real timers run, so the
 * waits are matched to the manager's own delays.
 */
import { Point } from 'pixi.js';
import { beforeAll, expect, test, vi } from 'vitest';
import { GameConfig } from '#core/base/GameConfig';
import type { viewOf } from '#core/view/viewOf';
import { loadFile } from '#engine/loader';
import { hitTest } from '#engine/PointerInput';
import { reaction } from '#engine/reactionTime';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import type { LoadingUI } from '#ui/loading/LoadingUI';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import type { Spinner } from './Spinner';
import { setUpFrame } from './setUpFrame';

const views = () => LayerManager.loadingLayer.children;
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

beforeAll(async () => {
  await Promise.all([stage.start(document.body), loadFonts()]);
  await setUpFrame();
  GameConfig.enterGame = true;
});

test('the progress bar never moves back, and starts at 0 again after the screen was hidden', async () => {
  LoadingManager.show('去花园');
  const ui = views()[0] as InstanceType<ReturnType<typeof viewOf<typeof LoadingUI>>>;
  expect(ui.txt.text).toBe('去花园 0%');
  // Percentages are cut to whole numbers, so 39.9 shows 39. The 20 is lower and resolves at once
  // without moving the bar.
  const steps: [number, string][] = [
    [39.9, '去花园39%'],
    [20, '去花园39%'],
    [60, '去花园60%'],
  ];
  for (const [percentage, text] of steps) {
    await LoadingManager.setLoading('', percentage);
    expect(ui.txt.text).toBe(text);
  }
  // Progress still stands at 60, so `show` leaves the text and the bar as they are.
  LoadingManager.show('去工坊');
  expect([ui.txt.text, ui.imgProgress.width]).toEqual(['去花园60%', 0.6 * LoadingManager.WIDTH]);
  void LoadingManager.hide();
  // The fade is still running, so `show` ends it first, which resets the progress to 0.
  LoadingManager.show('去街上');
  expect([ui.txt.text, ui.imgProgress.width]).toEqual(['去街上 0%', 0]);
  await LoadingManager.hide();
  expect(views()).toEqual([]);
});

test('a spinner stays for a shortest time, and a new one is not removed by the end of the last one', async () => {
  LoadingManager.showSmall('连接中');
  const hidden = LoadingManager.hideSmall();
  await wait(100);
  expect(views()).toHaveLength(1);
  // Showing again cancels the removal planned for 300 ms after `hideSmall` and resolves `hidden`.
  // The waits of 100 and 350 ms go past that moment, so a timer left running would empty the
  // layer.
  LoadingManager.showSmall();
  await hidden;
  await wait(350);
  expect([views().length, holds.input.held]).toEqual([1, true]);
  void LoadingManager.hideSmall();
  expect([views().length, holds.input.held]).toEqual([0, false]);
});

test('removing all loading views resolves every promise that waits for them', async () => {
  LoadingManager.show('去花园');
  // `hide` stops the bar, which resolves the step. Removing the dark view resolves `showDark`, and
  // `hide` itself resolves when its fade ends.
  const waits = [LoadingManager.setLoading('', 50), LoadingManager.showDark(), LoadingManager.hide()];
  void LoadingManager.hideSmall(true);
  expect(views()).toEqual([]);
  await Promise.all(waits);
});

test('a stage that stays black blocks all taps and shows a spinner', async () => {
  const isHit = () => hitTest(stage, new Point(5, 5))?.isWithin(LayerManager.loadingLayer) ?? false;
  const black = LoadingManager.showDark();
  expect(isHit()).toBe(false);
  await black;
  expect(isHit()).toBe(true);
  const [dark] = views();
  const { length } = dark.children;
  await vi.waitFor(() => expect(dark.children).toHaveLength(length + 1));
  LoadingManager.hideDark();
  // Taps pass as soon as the fade back begins, but the dark view leaves the layer only when that
  // animation is complete.
  expect([dark.children.length, isHit()]).toEqual([length, false]);
  await vi.waitFor(() => expect(views()).toEqual([]));
});

test('after a black stage, old buttons take taps at once, but those added meanwhile ignore them for a moment', async () => {
  const newButton = (x: number) => {
    const button = LayerManager.upMainLayer.addChild(new Sprite()).size(50, 50).pos(x, 0);
    button.mouseEnabled = true;
    return button;
  };
  const buttons = [newButton(0)];
  reaction.time = 50;
  await vi.waitUntil(() => stage.takesTap({ x: 10, y: 10 }));
  await LoadingManager.showDark();
  buttons.push(newButton(100));
  // This outlasts the reaction time of 50 ms, so the second button refuses taps only because
  // `hideDark` marks it as newly shown.
  await wait(100);
  LoadingManager.hideDark();
  expect([10, 110].map((x) => stage.takesTap({ x, y: 10 }))).toEqual([true, false]);
  reaction.time = Number.NEGATIVE_INFINITY;
  for (const button of buttons) button.dispose();
  await vi.waitFor(() => expect(views()).toEqual([]));
});

test('a spinner that stays for long shows the progress, which never falls', async () => {
  const answers: (() => void)[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve(new Response('x')))),
  );
  LoadingManager.showSmall();
  const load = (each: number) => loadFile(`slow${each}.txt`);
  const loads = [1, 2, 3, 4].map(load);
  await vi.waitFor(() => expect(answers).toHaveLength(4));
  answers.pop()!();
  const [{ txt }] = views() as Spinner[];
  await vi.waitFor(() => expect(txt.text).toBe('已加载 25%'), 5000);
  loads.push(...[5, 6, 7].map(load));
  answers.pop()!();
  // Two of seven files would be 28%. The expected 37 fits 25 plus a sixth of the remaining 75, cut
  // to a whole number.
  await vi.waitFor(() => expect(txt.text).toBe('已加载 37%'));
  for (const answer of answers) answer();
  await Promise.all(loads);
  void LoadingManager.hideSmall(true);
  vi.restoreAllMocks();
});

test('if a spinner removes the first loading screen, taps stay blocked until the garden is ready', async () => {
  GameConfig.enterGame = false;
  LoadingManager.show('去花园');
  LoadingManager.showSmall();
  void LoadingManager.hideSmall(true);
  // The forced removal releases the holds of both views, but `show` took another for
  // `LoadingManager` itself while `enterGame` was false. `hide` releases that one, even with the
  // screen already gone.
  expect(holds.input.held).toBe(true);
  await LoadingManager.hide();
  await vi.waitFor(() => expect(holds.input.held).toBe(false));
});
