/*
 * Draws a ribbon bow from two mirrored loops and a knot, centred on x and y.
 */
import type { Tone } from '../colour';
import { place } from '../svg';
import { part } from './draw';

/** A ribbon bow, 74 px wide at scale 1. */
export function bow(x: number, y: number, tone: Tone, scale = 1): string {
  // The knot comes last, since it covers the point where the loops meet.
  const body =
    part('M0 0 C-14 -22 -38 -22 -36 0 C-38 22 -14 20 0 0 Z', tone) +
    part('M0 0 C14 -22 38 -22 36 0 C38 22 14 20 0 0 Z', tone) +
    part('M-8 -8 C-4 -11 4 -11 8 -8 C11 -3 11 4 8 8 C4 11 -4 11 -8 8 C-11 3 -11 -4 -8 -8 Z', tone);
  return place(body, { x, y, scale });
}
