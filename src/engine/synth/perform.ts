import type { Stereo } from './mix';
import type { Score } from './Score';

let forEffects: Worker | undefined;
/** When the last effect that was asked for has been played. */
let free: Promise<unknown> = Promise.resolve();

/** Plays a score. Music has a worker of its own, so that no effect waits for it, and gives back its memory. */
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
