/*
 * Plays a one-note score through an audio context that stays suspended, so that only the timer in
 * `SoundChannel` can end the sound.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { effects, SoundChannel } from './sound';
import type { Score } from './synth/Score';

afterEach(() => void vi.unstubAllGlobals());

test('a sound ends after its duration, even if the audio clock does not run', async () => {
  const notes = [{ timbre: 'harp', pitch: 60, at: 0, length: 0.2 } as const];
  const score: Score = { notes, room: 0, loudness: -20 };
  vi.stubGlobal('fetch', async () => Response.json(score));
  vi.stubGlobal(
    'AudioContext',
    class extends AudioContext {
      constructor(options: AudioContextOptions) {
        super(options);
        void super.suspend();
      }
      /**
       * `wake` calls this right after it creates the context, which would start the clock again.
       */
      override async resume(): Promise<void> {}
    },
  );
  // Must come before the channel is created, because an effect stops at once if there was no tap.
  window.dispatchEvent(new Event('pointerdown'));
  const { duration } = (await effects.get('a.ogg'))!;
  const start = performance.now();
  await new SoundChannel('a.ogg', effects).end;
  expect(performance.now() - start).toBeGreaterThanOrEqual(duration * 1000 - 1);
});
