/*
 * Shared colours and small building blocks for decorations, returned as SVG text that callers join
 * into a larger body.
 */
import type { Tone } from '../colour';
import { ring } from '../nature/blossoms';
import { disc, mirrored, place } from '../svg';

/** The side of the square that a decoration is drawn in. */
const SPACE = 200;
export const STONE: Tone = { light: '#F3EEE4', base: '#D9D0C2', dark: '#B8AC9B', line: '#8C8070' };
export const INK = '#6B4432';

/**
 * The mirrored copy comes second, so it covers the original where they overlap.
 */
export const both = (body: string) => body + mirrored(body, SPACE);

export const flowerAt = (x: number, y: number, scale: number, tone: Tone) =>
  place(ring(5, disc(0, -9, 7, tone.light, tone.dark, 1.6)) + disc(0, 0, 5.4, '#FFD257', '#F0A32B', 1), {
    x,
    y,
    scale,
  });
