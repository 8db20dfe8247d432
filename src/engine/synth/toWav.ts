/*
 * Interleaves the channels as 16-bit integers and puts a 44-byte WAV header with their sizes and
 * rate in front.
 */
import type { Stereo } from './mix';

const BYTES = 2;
const HIGHEST = 2 ** (8 * BYTES - 1) - 1;
const PLAIN_NUMBERS = 1;

/** A sound as a file that browsers read. They take it to their own rate better than they play one of another. */
export function toWav(channels: Stereo, rate: number): ArrayBuffer {
  // Bytes for one moment of sound across the channels, so 4 for stereo.
  const step = BYTES * channels.length;
  const length = channels[0].length * step;
  const samples = new Int16Array(length / BYTES);
  // With two channels, the right sample of moment 3 lands at index 7. Values outside -1 to 1 would
  // wrap around, not clip.
  for (const [side, channel] of channels.entries())
    for (let i = 0; i < channel.length; i++) samples[i * channels.length + side] = channel[i] * HIGHEST;

  const file = new Uint8Array(44 + length);
  const head = new DataView(file.buffer);
  const name = (at: number, letters: string) => file.set(new TextEncoder().encode(letters), at);
  name(0, 'RIFF');
  // This size leaves out the first 8 bytes, which are the tag and the size itself.
  head.setUint32(4, file.length - 8, true);
  name(8, 'WAVEfmt ');
  head.setUint32(16, 16, true);
  head.setUint16(20, PLAIN_NUMBERS, true);
  head.setUint16(22, channels.length, true);
  head.setUint32(24, rate, true);
  head.setUint32(28, rate * step, true);
  head.setUint16(32, step, true);
  head.setUint16(34, 8 * BYTES, true);
  name(36, 'data');
  head.setUint32(40, length, true);
  file.set(new Uint8Array(samples.buffer), 44);
  return file.buffer;
}
