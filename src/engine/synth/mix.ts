import type { Score } from './Score';
import { play, RATE } from './timbres';

/** The left and the right channel. */
export type Stereo = Float32Array[];

/** Seconds in which the room's echo falls by 60 decibels. */
const ECHO = { loop: 2.2, once: 0.7 };
/** Ways from wall to wall in samples. They share no divisor, or the room would ring. */
const WALLS = [709, 887, 1087, 1291, 1493, 1733, 1979, 2243];
/** The share of its brightness that an echo keeps at a wall. */
const BRIGHTNESS = 0.55;
/** Leaves room for music and two effects at once. */
const PEAK = 0.33;
/** What the ear takes for one moment, in samples. */
const MOMENT = 0.1 * RATE;
/** Below these hertz nothing is played, below those little is heard, and above the last the ear is keenest. */
const [RUMBLE, DULL, KEEN] = [25, 120, 1500];
/** By how much it hears that louder: 4 decibels. */
const KEENNESS = 0.6;
const INAUDIBLE = 0.0003;

/** Plays a score in its room, at its loudness. */
export function mix(score: Score): Stereo {
  const echo = score.loop ? ECHO.loop : ECHO.once;
  const played = playNotes(score, echo);
  addRoom(played, score.room, echo);
  const clean = played.map((channel) => above(RUMBLE, channel));
  const channels = score.loop ? closeLoop(clean, Math.round(score.loop * RATE)) : clean;
  const heard = loudest(channels, score.loop ? channels[0].length : MOMENT);
  const gain = Math.min(10 ** (score.loudness / 20) / heard, PEAK / Math.max(...channels.map(peakOf)));
  for (const channel of channels) for (let i = 0; i < channel.length; i++) channel[i] *= gain;
  return score.loop ? channels : trimmed(channels);
}

function playNotes({ notes, loop = 0 }: Score, echo: number): Stereo {
  // A piece has a thousand notes, but few that differ.
  const known = new Map<string, Float32Array>();
  const placed = notes.map((note) => {
    const key = [note.timbre, note.pitch, note.length, note.glide].join();
    if (!known.has(key)) known.set(key, play(note));
    return { ...note, samples: known.get(key)!, start: Math.round(note.at * RATE) };
  });
  const end = Math.max(loop * RATE, ...placed.map(({ start, samples }) => start + samples.length));
  return [-1, 1].map((side) => {
    const channel = new Float32Array(Math.ceil(end + echo * RATE));
    for (const { samples, start, gain = 1, pan = 0 } of placed)
      add(channel, samples, start, gain * Math.sqrt(1 + side * pan));
    return channel;
  });
}

function add(channel: Float32Array, samples: Float32Array, start: number, gain: number): void {
  for (let i = 0; i < samples.length; i++) channel[start + i] += gain * samples[i];
}

/** Delays that feed each other, half of which are heard on each side. */
function addRoom([left, right]: Stereo, share: number, seconds: number): void {
  const ways = WALLS.map((length) => new Float32Array(length));
  const losses = WALLS.map((length) => 0.001 ** (length / RATE / seconds));
  const places = new Int32Array(WALLS.length);
  const echoes = new Float64Array(WALLS.length);
  for (let i = 0; i < left.length; i++) {
    let sum = 0;
    for (let k = 0; k < ways.length; k++) {
      echoes[k] += BRIGHTNESS * (ways[k][places[k]] * losses[k] - echoes[k]);
      sum += echoes[k];
    }
    const fed = (left[i] + right[i]) / 4;
    const shared = (2 * sum) / ways.length;
    for (let k = 0; k < ways.length; k++) {
      ways[k][places[k]] = echoes[(k + 1) % ways.length] - shared + (k & 2 ? fed : -fed);
      if (++places[k] === WALLS[k]) places[k] = 0;
    }
    left[i] += share * (echoes[0] + echoes[2] - echoes[4] + echoes[6]);
    right[i] += share * (echoes[1] - echoes[3] + echoes[5] + echoes[7]);
  }
}

function above(hertz: number, channel: Float32Array): Float32Array {
  const follow = (2 * Math.PI * hertz) / RATE;
  const high = new Float32Array(channel.length);
  for (let i = 0, low = 0; i < channel.length; i++) {
    low += follow * (channel[i] - low);
    high[i] = channel[i] - low;
  }
  return high;
}

/**
 * What rings on after the end sounds in the beginning. The file is then cut where the wave is stillest just before
 * the first beat: a browser that changes the rate takes what lies beyond both ends for silence.
 */
function closeLoop(channels: Stereo, length: number): Stereo {
  const rounds = channels.map((channel) => {
    const round = channel.slice(0, length);
    for (let i = length; i < channel.length; i++) round[i % length] += channel[i];
    return round;
  });
  const stir = (i: number) =>
    rounds.reduce((sum, round) => sum + Math.abs(round[i - 1]) + Math.abs(round[i]), 0);
  let cut = length - 1;
  for (let i = length - 2 * MOMENT; i < length; i++) if (stir(i) < stir(cut)) cut = i;
  return rounds.map((round) => {
    const turned = new Float32Array(length);
    turned.set(round.subarray(cut));
    turned.set(round.subarray(0, cut), length - cut);
    return settled(turned);
  });
}

/** Bends both ends to zero, too slowly to be heard. */
function settled(round: Float32Array): Float32Array {
  const offset = (round[0] + round[round.length - 1]) / 2;
  for (let i = 0; i < MOMENT; i++) {
    const share = (1 + Math.cos((Math.PI * i) / MOMENT)) / 2;
    round[i] -= offset * share;
    round[round.length - 1 - i] -= offset * share;
  }
  return round;
}

function asHeard(channel: Float32Array): Float32Array {
  const clear = above(DULL, channel);
  return above(KEEN, clear).map((keen, i) => clear[i] + KEENNESS * keen);
}

/** The mean strength of the loudest stretch of that many samples. */
function loudest(channels: Stereo, stretch: number): number {
  const [left, right] = channels.map(asHeard);
  let most = 0;
  for (let i = 0, sum = 0; i < left.length; i++) {
    sum += left[i] ** 2 + right[i] ** 2;
    if (i >= stretch) sum -= left[i - stretch] ** 2 + right[i - stretch] ** 2;
    most = Math.max(most, sum);
  }
  return Math.sqrt(most / (2 * stretch));
}

function peakOf(channel: Float32Array): number {
  let peak = 0;
  for (let i = 0; i < channel.length; i++) peak = Math.max(peak, Math.abs(channel[i]));
  return peak;
}

/** A story waits for the end of a voice, so no silence trails it. */
function trimmed(channels: Stereo): Stereo {
  const ends = channels.map((channel) => channel.findLastIndex((sample) => Math.abs(sample) > INAUDIBLE));
  return channels.map((channel) => channel.subarray(0, Math.max(...ends) + 1));
}
