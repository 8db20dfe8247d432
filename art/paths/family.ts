/*
 * Assigns drawings to the parts of a family's badge, which share one folder and differ by id.
 */
import { hueTone } from '../colour';
import { plated } from '../compositions';
import type { PathRule } from '../draw';
import { likeness } from '../likeness';
import { pooled } from '../subjects';
import type { Drawing } from '../svg';

const FIRST_BOARD = 2000;
const SIZE = 220;

/** A family's badge is an emblem on a board. */
function familyBadge(id: number): Drawing {
  // Steps of 47 degrees set neighbouring boards apart: 2000 gets hue 40, and 2001 gets 87.
  if (id >= FIRST_BOARD) return plated('', hueTone((id * 47) % 360), SIZE);
  const body = likeness(pooled('badges', id).emoji, 18, 16, 64);
  return { width: SIZE, height: SIZE, view: [0, 0, 100, 100], body };
}

export default [[/^res\/itemIcon\/badge\/(\d+)\.png$/, (id) => familyBadge(+id)]] satisfies PathRule[];
