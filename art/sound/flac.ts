import { BitWriter } from './BitWriter';
import type { Stereo } from './mix';

const DEPTH = 16;
/** The lowest bits of each sample are left out. Their noise lies fifty decibels below the music. */
const UNHEARD = 4;
const FULL_SCALE = 2 ** (DEPTH - UNHEARD - 1);
/** Samples that are written together, in the way that suits them. */
const FRAME = 4096;
/** The parts of a frame, as a power of 2, whose numbers are written with widths of their own. */
const PARTS = 3;
const WIDEST = 14;

/** The smoother the wave, the more often differences are taken of differences. */
const MOST_TIMES = 4;

const LEFT_AND_REST = 0b1000;
const DIFFERENCES = 0b001000;

/** A file that every browser plays. It holds by how much samples differ, which takes a fifth of their own bytes. */
export function toFlac(channels: Stereo, rate: number): Buffer {
  const [left, right] = channels.map((channel) => channel.map((sample) => Math.round(sample * FULL_SCALE)));
  const rest = left.map((sample, i) => sample - right[i]);
  const frames: Uint8Array[] = [];
  for (let at = 0; at < left.length; at += FRAME)
    frames.push(frame(frames.length, left.subarray(at, at + FRAME), rest.subarray(at, at + FRAME)));
  return Buffer.concat([Buffer.from('fLaC'), facts(left.length, rate), ...frames]);
}

function facts(length: number, rate: number): Uint8Array {
  const bits = new BitWriter();
  bits.put(0x80, 8); // the only block before the frames
  bits.put(34, 24); // its bytes
  bits.put(FRAME, 16);
  bits.put(FRAME, 16);
  bits.put(0, 24); // the bytes of the smallest and the largest frame, unknown
  bits.put(0, 24);
  bits.put(rate, 20);
  bits.put(1, 3); // channels beyond the first
  bits.put(DEPTH - 1, 5);
  bits.put(0, 12); // the upper bits of the length
  bits.put(length, 24);
  for (let i = 0; i < 8; i++) bits.put(0, 16); // a fingerprint, left out
  return bits.toBytes();
}

function frame(number: number, left: Float32Array, rest: Float32Array): Uint8Array {
  const head = new BitWriter();
  head.put(0xfff8, 16);
  head.put(0b0111_0000, 8); // The length follows, the rate is known.
  head.put(LEFT_AND_REST, 4);
  head.put(0, 4);
  for (const byte of Buffer.from(String.fromCodePoint(number))) head.put(byte, 8);
  head.put(left.length - 1, 16);
  head.put(checksum(head.toBytes(), 8, 0x07), 8);

  const body = new BitWriter();
  writeChannel(body, left, DEPTH - UNHEARD);
  writeChannel(body, rest, DEPTH - UNHEARD + 1);
  const bytes = Buffer.concat([head.toBytes(), body.toBytes()]);
  const end = Buffer.alloc(2);
  end.writeUInt16BE(checksum(bytes, 16, 0x8005));
  return Buffer.concat([bytes, end]);
}

function writeChannel(bits: BitWriter, samples: Float32Array, width: number): void {
  const { times, differences } = smallestDifferences(samples);
  bits.put(DIFFERENCES + times, 7);
  bits.put(1, 1);
  bits.putZeros(UNHEARD - 1);
  for (const sample of samples.subarray(0, times)) bits.put(sample, width);
  const parts = samples.length === FRAME ? PARTS : 0;
  bits.put(parts, 2 + 4);
  const length = samples.length >> parts;
  for (let at = 0; at < samples.length; at += length)
    writeSmall(bits, differences.subarray(Math.max(0, at - times), at + length - times));
}

function smallestDifferences(samples: Float32Array): { times: number; differences: Int32Array } {
  let differences = Int32Array.from(samples);
  let best = { times: 0, differences, size: sizeOf(differences) };
  for (let times = 1; times <= MOST_TIMES && times < samples.length; times++) {
    const last = differences;
    differences = last.subarray(1).map((value, i) => value - last[i]);
    const size = sizeOf(differences);
    if (size < best.size) best = { times, differences, size };
  }
  return best;
}

const sizeOf = (values: Int32Array) => values.reduce((sum, value) => sum + Math.abs(value), 0);

/** A small number takes few bits: the lowest as they are, and how often they overflow counted out in zeros. */
function writeSmall(bits: BitWriter, values: Int32Array): void {
  const mean = (2 * sizeOf(values)) / values.length;
  const low = Math.min(WIDEST, Math.max(0, Math.ceil(Math.log2(mean * Math.LN2))));
  bits.put(low, 4);
  for (const value of values) {
    const folded = value < 0 ? -2 * value - 1 : 2 * value;
    bits.putZeros(folded >>> low);
    bits.put(folded, low);
  }
}

/** What is left of the bytes, as one long number, when it is divided by a polynomial. */
function checksum(bytes: Uint8Array, width: number, polynomial: number): number {
  const top = 2 ** (width - 1);
  let rest = 0;
  for (const byte of bytes) {
    rest ^= byte << (width - 8);
    for (let bit = 0; bit < 8; bit++) rest = rest & top ? ((rest - top) << 1) ^ polynomial : rest << 1;
  }
  return rest;
}
