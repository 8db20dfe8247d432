import type { Stereo } from './mix';
import type { Score } from './Score';

let effectsWorker: Worker | undefined;
/** Resolves when the last requested effect is ready. */
let effectsDone: Promise<unknown> = Promise.resolve();

/**
 * Computes the samples of a score in a worker. Each piece of music has its own worker, so that effects do not wait for
 * the music. This worker ends afterwards to free its memory.
 */
export function perform(score: Score): Promise<Stereo> {
  if (score.loop) {
    const worker = startWorker();
    return requestSamples(worker, score).finally(() => worker.terminate());
  }
  const played = effectsDone.then(() => {
    effectsWorker ??= startWorker();
    return requestSamples(effectsWorker, score);
  });
  effectsDone = played.catch(() => {
    effectsWorker?.terminate();
    effectsWorker = undefined;
  });
  return played;
}

const startWorker = () => new Worker(new URL('./player.ts', import.meta.url), { type: 'module' });

function requestSamples(player: Worker, score: Score): Promise<Stereo> {
  return new Promise((resolve, reject) => {
    player.onmessage = ({ data }) => resolve(data);
    player.onerror = reject;
    player.postMessage(score);
  });
}
