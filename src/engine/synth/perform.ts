import type { Stereo } from './mix';
import type { Score } from './Score';

let forEffects: Worker | undefined;
/** Resolves when the last requested effect is ready. */
let free: Promise<unknown> = Promise.resolve();

/**
 * Computes the samples of a score in a worker. Each piece of music has its own worker, so that effects do not wait for
 * it. That worker ends afterwards to free its memory.
 */
export function perform(score: Score): Promise<Stereo> {
  if (score.loop) {
    const musician = hire();
    return ask(musician, score).finally(() => musician.terminate());
  }
  const played = free.then(() => {
    forEffects ??= hire();
    return ask(forEffects, score);
  });
  free = played.catch(() => {
    forEffects?.terminate();
    forEffects = undefined;
  });
  return played;
}

const hire = () => new Worker(new URL('./player.ts', import.meta.url), { type: 'module' });

function ask(player: Worker, score: Score): Promise<Stereo> {
  return new Promise((resolve, reject) => {
    player.onmessage = ({ data }) => resolve(data);
    player.onerror = reject;
    player.postMessage(score);
  });
}
