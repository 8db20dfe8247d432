import type { Note, Score } from './Score';
import { lengthOf, play, RATE } from './timbres';

/** The left and the right channel. */
export type Stereo = Float32Array<ArrayBuffer>[];

/** Seconds in which the reverb fades by 60 decibels. */
const REVERB_TIME = { loop: 2.2, once: 0.7 };
/** Lengths of the delay lines that make the reverb, in samples. With a common divisor, they would sound metallic. */
const DELAYS = [709, 887, 1087, 1291, 1493, 1733, 1979, 2243];
/** For each delay line, whether it is added to the sound (1) or subtracted from it (-1). */
const SIGNS = [1, 1, 1, -1, -1, 1, 1, 1];
/** Factor of the filter that removes high tones from each echo. With 1, the filter would remove nothing. */
const BRIGHTNESS = 0.55;
/** Maximum value of a sample. With this limit, music and two effects can play at the same time without distortion. */
const PEAK = 0.33;
/** Number of samples in a tenth of a second. The loudness of a sound is measured over this time. */
const TENTH_OF_SECOND = 0.1 * RATE;
/**
 * Frequencies in hertz. Tones below `RUMBLE` are removed. The ear hears tones below `LOW` weakly, and tones above
 * `HIGH` best.
 */
const [RUMBLE, LOW, HIGH] = [25, 120, 1500];
/** Additional weight of tones above `HIGH` when the loudness is measured. The ear hears them 1.6 times as loud. */
const HIGH_TONES_WEIGHT = 0.6;
const INAUDIBLE = 0.0003;

/** Computes the samples of a score, with its reverb and loudness. */
export function mix(score: Score): Stereo {
  const echo = score.loop ? REVERB_TIME.loop : REVERB_TIME.once;
  const played = playNotes(score, echo);
  addReverb(played, score.room, echo);
  played.forEach(removeRumble);
  const channels = score.loop ? makeLoop(played, Math.round(score.loop * RATE)) : played;
  const heard = loudest(channels, score.loop ? channels[0].length : TENTH_OF_SECOND);
  const gain = Math.min(10 ** (score.loudness / 20) / heard, PEAK / Math.max(...channels.map(peakOf)));
  for (const channel of channels) for (let i = 0; i < channel.length; i++) channel[i] *= gain;
  return score.loop ? channels : trimEnd(channels);
}

function playNotes({ notes, loop = 0 }: Score, echo: number): Stereo {
  const end = Math.max(loop, ...notes.map((note) => note.at + lengthOf(note)));
  const channels = [-1, 1].map(() => new Float32Array(Math.ceil((end + echo) * RATE)));
  // A piece of music has a thousand notes, but many are equal. Equal notes are computed once.
  const equal = new Map<string, Note[]>();
  for (const note of notes) {
    const key = [note.timbre, note.pitch, note.length, note.glide].join();
    equal.set(key, [...(equal.get(key) ?? []), note]);
  }
  for (const group of equal.values()) {
    const samples = play(group[0]);
    for (const { at, gain = 1, pan = 0 } of group)
      for (const [side, channel] of channels.entries())
        add(channel, samples, Math.round(at * RATE), gain * Math.sqrt(1 + (side ? pan : -pan)));
  }
  return channels;
}

function add(channel: Float32Array, samples: Float32Array, start: number, gain: number): void {
  for (let i = 0; i < samples.length; i++) channel[start + i] += gain * samples[i];
}

/**
 * Adds reverb with delay lines that feed each other. Half of them go to the left channel, and half to the right one.
 * The samples are computed in blocks as long as the shortest line, which is twice as fast as one by one.
 */
function addReverb([left, right]: Stereo, share: number, seconds: number): void {
  const stretch = Math.min(...DELAYS);
  const delayLines = DELAYS.map((length) => new Float32Array(length));
  const places = DELAYS.map(() => 0);
  const echoes = DELAYS.map(() => new Float32Array(stretch));
  const shared = new Float32Array(stretch);
  for (let start = 0; start < left.length; start += stretch) {
    const count = Math.min(stretch, left.length - start);
    shared.fill(0);
    for (const [k, line] of delayLines.entries()) {
      const echo = echoes[k];
      const loss = 0.001 ** (line.length / RATE / seconds);
      for (let i = 0, place = places[k], soft = echo[stretch - 1]; i < count; i++) {
        soft += BRIGHTNESS * (line[place] * loss - soft);
        echo[i] = soft;
        shared[i] += (2 * soft) / DELAYS.length;
        if (++place === line.length) place = 0;
      }
    }
    for (const [k, line] of delayLines.entries()) {
      const next = echoes[(k + 1) % DELAYS.length];
      const inputFactor = k & 2 ? 0.25 : -0.25;
      let place = places[k];
      for (let i = 0; i < count; i++) {
        line[place] = next[i] - shared[i] + inputFactor * (left[start + i] + right[start + i]);
        if (++place === line.length) place = 0;
      }
      places[k] = place;
    }
    for (const [k, echo] of echoes.entries())
      add(k & 1 ? right : left, echo.subarray(0, count), start, share * SIGNS[k]);
  }
}

/** Returns the factor of a low-pass filter. With it, `low += factor * (sample - low)` keeps the tones below `hertz`. */
const lowPassFactor = (hertz: number) => (2 * Math.PI * hertz) / RATE;

function removeRumble(channel: Float32Array): void {
  const follow = lowPassFactor(RUMBLE);
  for (let i = 0, low = 0; i < channel.length; i++) {
    low += follow * (channel[i] - low);
    channel[i] -= low;
  }
}

/**
 * Makes a loop without a gap. Sound that fades out after the end is added to the start. The loop is then cut at the
 * quietest point just before the first beat, so that its start does not click.
 */
function makeLoop(channels: Stereo, length: number): Stereo {
  const rounds = channels.map((channel) => {
    const round = channel.slice(0, length);
    for (let i = length; i < channel.length; i++) round[i % length] += channel[i];
    return round;
  });
  const amplitudeAt = (i: number) =>
    rounds.reduce((sum, round) => sum + Math.abs(round[i - 1]) + Math.abs(round[i]), 0);
  let cut = length - 1;
  for (let i = length - 2 * TENTH_OF_SECOND; i < length; i++) if (amplitudeAt(i) < amplitudeAt(cut)) cut = i;
  return rounds.map((round) => {
    const turned = new Float32Array(length);
    turned.set(round.subarray(cut));
    turned.set(round.subarray(0, cut), length - cut);
    flattenEnds(turned);
    return turned;
  });
}

/** Moves both ends of a loop gradually towards zero, so that the loop does not click when it repeats. */
function flattenEnds(round: Float32Array): void {
  const offset = (round[0] + round[round.length - 1]) / 2;
  for (let i = 0; i < TENTH_OF_SECOND; i++) {
    const share = (1 + Math.cos((Math.PI * i) / TENTH_OF_SECOND)) / 2;
    round[i] -= offset * share;
    round[round.length - 1 - i] -= offset * share;
  }
}

/**
 * Returns the square of each sample, after a filter that weights tones by how well the ear hears them. Both channels
 * are added.
 */
function powersOf(channels: Stereo): Float32Array {
  const powers = new Float32Array(channels[0].length);
  const [lowFactor, highFactor] = [lowPassFactor(LOW), lowPassFactor(HIGH)];
  for (const channel of channels) {
    for (let i = 0, low = 0, middle = 0; i < channel.length; i++) {
      low += lowFactor * (channel[i] - low);
      const clear = channel[i] - low;
      middle += highFactor * (clear - middle);
      const heard = clear + HIGH_TONES_WEIGHT * (clear - middle);
      powers[i] += heard * heard;
    }
  }
  return powers;
}

/** Returns the loudness of the loudest part of a sound. The part is `stretch` samples long. */
function loudest(channels: Stereo, stretch: number): number {
  const powers = powersOf(channels);
  let most = 0;
  for (let i = 0, sum = 0; i < powers.length; i++) {
    sum += powers[i];
    if (i >= stretch) sum -= powers[i - stretch];
    if (sum > most) most = sum;
  }
  return Math.sqrt(most / (2 * stretch));
}

function peakOf(channel: Float32Array): number {
  let peak = 0;
  for (let i = 0; i < channel.length; i++) peak = Math.max(peak, Math.abs(channel[i]));
  return peak;
}

/** Cuts off the silence at the end, because a story waits for the end of a voice. */
function trimEnd(channels: Stereo): Stereo {
  const ends = channels.map((channel) => channel.findLastIndex((sample) => Math.abs(sample) > INAUDIBLE));
  return channels.map((channel) => channel.subarray(0, Math.max(...ends) + 1));
}
