/*
 * Draws a star that is empty, half or fully gold. The three bodies are built once, when the module
 * loads, and recipes reuse them, scaled from a 40 × 40 view to the requested size.
 */
import { TONES } from '../colour';
import type { Recipe } from '../recipes';
import { shape, stroke } from '../svg';

const OUTLINE =
  'M20 3 L25.6 13.6 L37.4 15.6 L29 24.2 L30.8 36 L20 30.8 L9.2 36 L11 24.2 L2.6 15.6 L14.4 13.6 Z';
/**
 * V30.8 cuts straight down from the top tip to the notch between the lower points.
 */
const LEFT_HALF = 'M20 3 V30.8 L9.2 36 L11 24.2 L2.6 15.6 L14.4 13.6 Z';

const { light, base, line } = TONES.yellow;
const socket = shape(OUTLINE, ['#D9CBB6', '#EFE6D6'], '#A8937A', 2.4);
const gold = (path: string) =>
  shape(path, [light, base], line, 2.4) + stroke('M10 18 L16 17 L18.5 12', '#fff', 2, 0.8);
const BODIES = { empty: socket, half: socket + gold(LEFT_HALF), full: gold(OUTLINE) };

/** One of a role's stars. */
export const star =
  (fill: keyof typeof BODIES): Recipe =>
  ({ width = 40, height = 40 }) => ({ width, height, view: [0, 0, 40, 40], body: BODIES[fill] });
