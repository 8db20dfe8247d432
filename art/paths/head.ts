/*
 * Draws user heads: ids of 25 plus further digits show an item, others a portrait.
 */
import type { PathRule } from '../draw';
import { item, portrait } from '../emblems';

export default [
  [/^res\/user\/head\/(25\d+)\.png$/, (id) => ({ width: 120, height: 120, body: item(+id).body })],
  [/^res\/user\/head\/(\d+)\.png$/, (id) => portrait(+id)],
] satisfies PathRule[];
