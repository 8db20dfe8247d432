// A worker that plays scores, which takes a second for a piece of music.
import { mix } from './mix';
import type { Score } from './Score';

self.onmessage = ({ data }: MessageEvent<Score>) => {
  // Of a longer array that was cut, only the part that is heard is sent.
  const channels = mix(data).map((channel) => channel.slice());
  self.postMessage(channels, { transfer: channels.map(({ buffer }) => buffer) });
};
