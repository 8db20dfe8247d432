// A worker that plays scores, which takes a second for a piece of music.
import { mix } from './mix';
import type { Score } from './Score';
import { RATE } from './timbres';
import { toWav } from './toWav';

self.onmessage = ({ data }: MessageEvent<Score>) => {
  const file = toWav(mix(data), RATE);
  self.postMessage(file, { transfer: [file] });
};
