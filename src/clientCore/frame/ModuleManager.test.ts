/*
 * Opens and closes two sample modules, one full-screen and one pop-up, on a real stage, and checks
 * what happens to the layers, input locks and loading views. Failures are injected by spying on
 * module prototypes or by swapping the script table. After acting through `ModuleManager`, a test
 * usually polls a snapshot of the layers with `settled` until it matches. The managers are static
 * and shared between tests, so the clean-up after each test has to reach the resting state before
 * the next one starts.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import type { BaseModule } from '#core/base/BaseModule';
import { registerComponents } from '#core/component/registerComponents';
import { EventManager } from '#core/event/EventManager';
import { ErrorCode } from '#core/net/ErrorCode';
import { trackPending } from '#core/net/pendingWork';
import { setScripts } from '#core/res/LoadScript';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { MeadowModule } from '../../modules/gallery/MeadowModule';
import { SeedModule } from '../../modules/gallery/SeedModule';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { MaskManager } from './MaskManager';
import { ModuleManager } from './ModuleManager';
import { setUpFrame } from './setUpFrame';

const MEADOW = 'gallery.MeadowModule';
const SEED = 'gallery.SeedModule';
/** The state while no module is open: nothing is hidden, blocked or covered. */
const AT_REST = { open: [], map: true, touch: true, people: true, covers: 0, backgrounds: 0 };
/**
 * Keys left out here, such as `covers`, come from `AT_REST` when a test merges the two objects.
 */
const IN_MEADOW = { open: [MEADOW], map: false, touch: false, people: false, backgrounds: 1 };
const WITH_SEED = { open: [SEED], touch: false, people: false };
const scripts = { gallery: () => import('../../modules/gallery') };

/**
 * `ModuleManager` names a module after the string it was opened with. Children without a name are
 * skipped, and two modules of the same name are listed twice.
 */
const screens = () => LayerManager.mainLayer.children.map(({ name }) => name).filter(Boolean);
const state = () => ({
  open: screens(),
  map: LayerManager.mapLayer.visible,
  touch: LayerManager.mapLayer.mouseEnabled !== false,
  people: !holds.people.held,
  covers: LayerManager.loadingLayer.children.length,
  backgrounds: LayerManager.screenShotLayer.children.length,
});
/**
 * Polls, because closing goes on after `destroy` returns: the layers are released in a microtask,
 * the background leaves after a fade, and a pop-up shrinks first.
 */
const settled = (expected: object) => vi.waitFor(() => expect(state()).toEqual(expected));

beforeAll(async () => {
  console.log = () => {};
  registerComponents();
  await Promise.all([stage.start(document.body), loadFonts()]);
  await setUpFrame();
  Ticker.shared.speed = 8;
});
// Mocks go first, since a mocked step could throw or set a follow-up while the modules are being
// closed.
afterEach(async () => {
  vi.restoreAllMocks();
  setScripts(scripts);
  ModuleManager.closeAllOpenModule();
  await settled(AT_REST);
});

/**
 * Tests compare this object by identity, so `ModuleManager` has to rethrow the very same object.
 */
const refusal = { id: 1, desc: 'refused' };
/**
 * Each entry gets the prototype, because the instance is created inside `open` and cannot be
 * reached before its steps run.
 */
const failures: [string, (prototype: BaseModule) => void][] = [
  ['its script cannot be loaded', () => setScripts({ gallery: () => Promise.reject(refusal) })],
  ['its class is missing', () => setScripts({ gallery: () => Promise.resolve({}) })],
  [
    'a preload fails',
    (prototype) => vi.spyOn(prototype, 'waitPreLoad').mockImplementation(() => Promise.reject(refusal)),
  ],
  [
    'a preload fails, and so does cleaning up',
    (prototype) => {
      vi.spyOn(window, 'reportError').mockReturnValue();
      vi.spyOn(prototype, 'waitPreLoad').mockImplementation(() => Promise.reject(refusal));
      // The second error comes while the half-built module is being closed. It must not keep the
      // manager from resetting `opening` and the layers.
      vi.spyOn(prototype, 'removeEventListeners').mockImplementation(() => {
        throw refusal;
      });
    },
  ],
  [
    'a later preload fails',
    (prototype) => vi.spyOn(prototype, 'seqPreLoad').mockImplementation(() => Promise.reject(refusal)),
  ],
  [
    'a step throws',
    (prototype) =>
      vi.spyOn(prototype, 'initOver').mockImplementation(() => {
        throw refusal;
      }),
  ],
  ...(['init', 'seqPreLoad', 'addEventListeners', 'popupOver'] as const).map(
    (step): [string, (prototype: BaseModule) => void] => [
      `it closes itself in ${step}`,
      (prototype) =>
        vi.spyOn(prototype, step).mockImplementation(function (this: BaseModule) {
          // Closing does not stop the running step. `ModuleManager` notices it at the next
          // `throwIfClosed`, and then rejects with its own reason.
          this.destroy();
          return undefined as never;
        }),
    ],
  ),
];

describe.each([
  ['full-screen', MEADOW, MeadowModule.prototype],
  ['pop-up', SEED, SeedModule.prototype],
])('a %s module that does not open leaves everything as it was', (_, name, prototype) => {
  test.each(failures)('when %s', async (_, fail) => {
    fail(prototype);
    const closed = vi.spyOn(prototype, 'removeEventListeners');
    const reason = await ModuleManager.openUnchecked(name).catch((failure) => failure);
    // Null would mean that another module was still opening, so that this one was never tried.
    expect(reason).not.toBe(null);
    await settled(AT_REST);
    expect(ModuleManager.opening).toBe(false);
    // Zero calls are fine when the failure comes before an instance exists; two would mean that
    // the module was cleaned up twice.
    expect(closed.mock.calls.length).toBeLessThanOrEqual(1);
    vi.restoreAllMocks();
    setScripts(scripts);
    // Opening the same module normally shows that the failure left no lock or broken cache entry
    // behind.
    await ModuleManager.openUnchecked(name, 0);
    expect(screens()).toEqual([name]);
  });
});

test('a module that fails to open over a pop-up leaves the map visible and opens no follow-up', async () => {
  await ModuleManager.open(SEED);
  // The pop-up stays in the list of open modules, so `handleModuleClose` returns early. The map is
  // visible again only because the catch block in `load` releases the covered layers itself.
  vi.spyOn(MeadowModule.prototype, 'waitPreLoad').mockRejectedValue(refusal);
  await expect(ModuleManager.openUnchecked(MEADOW, 0, { openWhenClose: SEED })).rejects.toBe(refusal);
  expect(ModuleManager.opening).toBe(false);
  await settled({ ...AT_REST, ...WITH_SEED });
});

test('a pop-up gets its mask again when the full-screen module over it has closed', async () => {
  await ModuleManager.open(SEED);
  // Copies the list, because `children` changes as modules come and go.
  const withMask = [...LayerManager.mainLayer.children];
  const meadow = await ModuleManager.openUnchecked(MEADOW);
  MaskManager.checkMask();
  meadow.destroy();
  expect(LayerManager.mainLayer.children.length).toBe(withMask.length);
});

/** Title, steps, and how the state at the end differs from `AT_REST`. */
const overlaps: [string, () => unknown, object][] = [
  [
    'a second module is rejected while the first one is opening',
    async () => {
      // Not awaited: `open` marks itself as opening before its first wait, so the next call is
      // rejected at once.
      const first = ModuleManager.open(SEED);
      await expect(ModuleManager.open(MEADOW)).rejects.toBe(null);
      await first;
    },
    WITH_SEED,
  ],
  [
    'the map does not flash up between two full-screen modules',
    async () => {
      const first = await ModuleManager.open(MEADOW);
      const seen = vi.fn();
      const watch = () => LayerManager.mapLayer.visible && seen();
      Ticker.shared.add(watch);
      // `destroy` only queues the microtask that shows the map. The `open` in the next line
      // registers a full-screen opening before that microtask runs, which then leaves the map
      // hidden.
      first.destroy();
      await ModuleManager.open(MEADOW);
      Ticker.shared.remove(watch);
      expect(seen).not.toHaveBeenCalled();
    },
    IN_MEADOW,
  ],
  [
    'a pop-up that follows a full-screen module shows the map behind it',
    async () => {
      (await ModuleManager.open(MEADOW)).destroy();
      await ModuleManager.open(SEED);
    },
    WITH_SEED,
  ],
  [
    'a module can be opened again while the old one is still shrinking',
    async () => {
      (await ModuleManager.open(SEED)).destroy();
      await ModuleManager.open(SEED);
    },
    WITH_SEED,
  ],
  [
    'closing all modules also closes two of the same name',
    async () => {
      await ModuleManager.open(SEED, 1);
      await ModuleManager.open(SEED, 2);
      ModuleManager.closeAllOpenModule();
    },
    {},
  ],
  [
    'closing all modules does not stop the one that is opening',
    async () => {
      const first = await ModuleManager.open(MEADOW, 1, { openWhenClose: SEED });
      const second = ModuleManager.open(SEED);
      // The second module is not in the list of open ones yet, so it survives. The follow-up of
      // the first is cleared, so the pop-up at the end comes from `second`.
      ModuleManager.closeAllOpenModule();
      await second;
      expect(first.closed).toBe(true);
    },
    WITH_SEED,
  ],
  [
    'the follow-up of a module can be set until the module has closed',
    async () => {
      const first = await ModuleManager.open(SEED);
      // Sets the follow-up during the close itself; `onModClose` reads it only when the close
      // event fires.
      vi.spyOn(first, 'removeEventListeners').mockImplementation(() => {
        first.needOpenMod = MEADOW;
      });
      first.destroy();
      await vi.waitFor(() => expect(screens()).toEqual([MEADOW]));
    },
    IN_MEADOW,
  ],
  [
    'a follow-up opens after a close by name',
    async () => {
      await ModuleManager.open(SEED);
      ModuleManager.closeModuleByName('gallery', MEADOW);
      // Finds nothing, because the call above already took the pop-up off the list. Otherwise it
      // would replace the follow-up `MEADOW` with `SEED`.
      ModuleManager.closeModuleByName('gallery', SEED);
      await vi.waitFor(() => expect(screens()).toEqual([MEADOW]));
    },
    IN_MEADOW,
  ],
  [
    'a module that closes before it is shown still opens its follow-up',
    async () => {
      // The module never gets a close listener here, so the follow-up is opened by the `finally`
      // block of `load`.
      vi.spyOn(SeedModule.prototype, 'seqPreLoad').mockImplementation(async function (this: SeedModule) {
        this.destroy();
      });
      await ModuleManager.open(SEED, 0, { openWhenClose: MEADOW }).catch(() => {});
      await vi.waitFor(() => expect(screens()).toEqual([MEADOW]));
    },
    IN_MEADOW,
  ],
  ...([SEED, MEADOW] as const).map((name): [string, () => unknown, object] => [
    `${name} does not open if the player leaves the place before it is shown`,
    async () => {
      // The expectation is attached before the cancelling, so that the rejection has a handler
      // when it comes.
      const dropped = expect(ModuleManager.open(name)).rejects.toBeTruthy();
      ModuleManager.cancelOpening();
      await dropped;
    },
    {},
  ]),
  [
    'a module is created only after the replies to all earlier requests',
    async () => {
      const made = vi.spyOn(SeedModule.prototype, 'init');
      let answer = () => {};
      void trackPending(new Promise<void>((resolve) => (answer = resolve)));
      const opened = ModuleManager.open(SEED);
      // Gives the files time to load, so that the unanswered request is what still holds the
      // module back.
      await new Promise((resolve) => setTimeout(resolve, 500));
      expect(made).not.toHaveBeenCalled();
      answer();
      await opened;
    },
    WITH_SEED,
  ],
  [
    'a module opens even if new requests are sent all the time',
    async () => {
      const ask = () => trackPending(new Promise((answer) => setTimeout(answer, 20)));
      // A request every 5 ms, each answered after 20 ms, keeps about four pending at once. Waiting
      // for a moment without requests would never end.
      const asking = setInterval(ask, 5);
      await ask();
      void ModuleManager.open(SEED);
      await vi.waitFor(() => expect(screens()).toEqual([SEED])).finally(() => clearInterval(asking));
    },
    WITH_SEED,
  ],
  [
    'a new connection ends the wait for a script, so that another module can open',
    async () => {
      // This promise never settles, so only cancelling can end the opening.
      const script = vi.fn(() => new Promise(() => {}));
      setScripts({ gallery: script });
      const lost = expect(ModuleManager.open(SEED)).rejects.toBeTruthy();
      await vi.waitFor(() => expect(script).toHaveBeenCalled());
      EventManager.event('reconnect_closes_screens');
      await lost;
      setScripts(scripts);
      await ModuleManager.open(MEADOW);
    },
    IN_MEADOW,
  ],
];

test.each(overlaps)('%s', async (_, act, expected) => {
  await act();
  await settled({ ...AT_REST, ...expected });
});

test('a module fires one close event, however often it is closed', async () => {
  const module = await ModuleManager.open(SEED);
  const closed = vi.fn();
  module.on(Events.CLOSE, module, closed);
  // The calls cover a close that has just begun, a repeat by name, a repeat for all modules and,
  // after `settled`, a module that is already gone.
  module.destroy();
  module.destroy();
  ModuleManager.closeModuleByName('gallery');
  ModuleManager.closeAllOpenModule();
  await settled(AT_REST);
  module.destroy();
  expect(closed).toHaveBeenCalledOnce();
});

test.each([
  ['is not built', 'mail2.MailModule', scripts],
  ['cannot be fetched', SEED, { gallery: () => Promise.reject(refusal) }],
  ['gets no reply', SEED, scripts],
])('shows a message when a module %s', async (_, name, found) => {
  setScripts(found);
  const words = () => LayerManager.alertLayer.getChildByName('words');
  // Waits until the message of an earlier case has gone, which would otherwise satisfy the last
  // check.
  await vi.waitFor(() => expect(words()).toBe(null));
  // Matters only for the third case; the other two fail before an instance exists.
  vi.spyOn(SeedModule.prototype, 'waitPreLoad').mockRejectedValue(ErrorCode.OUT_TIME);
  await expect(ModuleManager.openUnchecked(name)).rejects.toBeTruthy();
  await vi.waitFor(() => expect(words()).not.toBe(null));
});
