// A worker that computes the samples of scores. This takes a second for a piece of music, and would block the page for
// that time.
import { mix } from './mix';
import type { Score } from './Score';

self.onmessage = ({ data }: MessageEvent<Score>) => {
  // Copies the samples, because a channel may be a part of a longer array, which would be sent as a whole.
  const channels = mix(data).map((channel) => channel.slice());
  self.postMessage(channels, { transfer: channels.map(({ buffer }) => buffer) });
};
