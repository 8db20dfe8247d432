import { TONES } from '../colour';
import type { PathRule } from '../draw';
import * as panels from '../interface/panels';
import { likeness } from '../likeness';
import type { Drawing } from '../svg';

/** Signs above a character, by the state of its task: news, waiting for the player, reward ready. */
const STATES = [
  ['yellow', 'red-exclamation-mark'],
  ['cream', 'hourglass-not-done'],
  ['green', 'wrapped-gift'],
] as const;

function headTip(state: number): Drawing {
  const [tone, sign] = STATES[state] ?? STATES[0];
  const { body } = panels.marker({ width: 74, height: 83, corner: 0 }, TONES[tone]);
  return { width: 56, height: 63, view: [0, 0, 74, 83], body: body + likeness(sign, 15, 13, 44) };
}

export default [
  [/^res\/randomEvent\/headTips\/state_(\d+)\.png$/, (state) => headTip(+state)],
] satisfies PathRule[];
