/*
 * Plays sounds through the real audio classes of the browser and checks which ones start, in which
 * order and with which options. `fetch` returns a short score for each path, or a 404 if the path
 * contains "gone". All tests share one manager, so music from one test can still be playing in the
 * next. The first test has to stay first, because it needs a page that nobody has tapped yet.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { Score } from '#engine/synth/Score';
import { SoundManager } from './SoundManager';

const manager = SoundManager.instance;

/** The options of every sound that was actually played. */
const played: AudioBufferSourceOptions[] = [];
const Source = AudioBufferSourceNode;
vi.stubGlobal(
  'AudioBufferSourceNode',
  class extends Source {
    /**
     * An entry is added when a source node is created, so sounds that are skipped or stopped while
     * loading leave none.
     */
    constructor(context: AudioContext, options: AudioBufferSourceOptions) {
      super(context, options);
      played.push(options);
    }
  },
);

/** A short sound: one knock on a wood block. */
const KNOCK: Score = { notes: [{ timbre: 'wood', pitch: 79, at: 0, length: 0.05 }], room: 0, loudness: -20 };

vi.spyOn(window, 'fetch').mockImplementation(async (url) =>
  String(url).includes('gone') ? new Response(null, { status: 404 }) : Response.json(KNOCK),
);

// Empties the array in place, because the stubbed class keeps adding to this same array.
afterEach(() => {
  played.length = 0;
});

test('before the first tap, music waits and other sounds are skipped', async () => {
  manager.playBgm('home.mp3');
  await manager.playSound('click.ogg').end;
  expect([played, manager.currBgm()]).toEqual([[], 'home.mp3']);
  // A real click is needed here, since browsers keep audio locked until the user interacts with
  // the page.
  await userEvent.click(document.body);
  await vi.waitFor(() => expect(played).toMatchObject([{ loop: true }]));
});

test('music that is paused at once stays silent until it is resumed', async () => {
  manager.playBgm('fight.mp3', false);
  manager.pauseBgm();
  // Waiting for another sound gives the paused music time to start by mistake. The one entry is
  // the click.
  await manager.playSoundAwait('click.ogg');
  expect(played).toHaveLength(1);
  manager.resumeBgm();
  await vi.waitFor(() => expect(played).toMatchObject([{}, { loop: false }]));
  await vi.waitFor(() => expect(manager.currBgm()).toBe(undefined));
});

test('the same music does not start again, and equal sounds at the same time play once', async () => {
  manager.playBgm('home.mp3');
  await vi.waitFor(() => expect(played).toHaveLength(1));
  // The looping music is already current, so this only resumes it. The second 'rareItem' comes
  // within 30 ms of the first and is dropped, while 'coin' has its own timer: 1 + 1 + 1 = 3
  // entries.
  manager.playBgm('home.mp3');
  manager.playBtnSound('rareItem');
  manager.playBtnSound('rareItem');
  manager.playBtnSound('coin');
  await vi.waitFor(() => expect(played).toHaveLength(3));
  manager.playBgm('fight.mp3');
  await vi.waitFor(() => expect(played).toMatchObject([{ loop: true }, {}, {}, { loop: true }]));
});

test('each sound has its own channel and speed, and a missing file ends at once', async () => {
  const first = manager.playSound('click.ogg', 0);
  const second = manager.playBattleSound('click.ogg', 2);
  await second.end;
  expect([played.map(({ playbackRate }) => playbackRate), first.stopped, second.stopped]).toEqual([
    [1, 2],
    false,
    true,
  ]);
  // The first sound repeats endlessly, so `end` would not resolve without this `stop`.
  first.stop();
  await first.end;
  await manager.playSoundAwait('gone.ogg');
  manager.playSound('click.ogg').stop();
  expect(played).toHaveLength(2);
});

test('stores the volumes, and starts the music again when the window gets the focus', async () => {
  // A stored 0 must stay 0 and not turn into the default. A missing value becomes 1, which the
  // setter also writes back.
  localStorage.setItem('musicVol', '0');
  localStorage.removeItem('soundVol');
  manager.initByLocalCache();
  expect([manager.musicVol, manager.soundVol, localStorage.getItem('soundVol')]).toEqual([0, 1, '1']);
  manager.musicVol = 0.5;
  expect(localStorage.getItem('musicVol')).toBe('0.5');

  manager.playBgm('home.mp3', false);
  await vi.waitFor(() => expect(manager.currBgm()).toBe(undefined));
  // The music has ended, so the focus handler plays the remembered path again, once more without a
  // loop.
  window.dispatchEvent(new Event('focus'));
  await vi.waitFor(() => expect(played).toMatchObject([{ loop: false }, { loop: false }]));
});
