/*
 * Skins for the order board: card grounds, state icons and the frame and pin for a chosen card.
 */
import { TONES } from '../colour';
import { icon, panel, round, type SkinBook, size } from '../recipes';
import { rounded } from '../svg';

/**
 * The numeric keys are enumerated in ascending order before the named ones, whatever order they
 * are written in.
 */
export default {
  // An order's card: waiting, then with one, two and three stars.
  13: size(124, 146, panel('paper')),
  9: size(124, 146, panel('mint')),
  12: size(124, 146, panel('sky')),
  10: size(124, 146, panel('rose')),
  11: size(33, 33, icon('star')),
  ok: size(42, 42, round('yes', 'green')),
  wait: icon('hourglass-not-done'),
  rest: icon('crescent-moon'),
  none: icon('open-mailbox-with-lowered-flag'),
  // Unfilled, and 8 wider and 6 taller than a card of 124 by 146.
  frame: () => ({
    width: 132,
    height: 152,
    body: rounded({ x: 4, y: 4, width: 124, height: 144, radius: 18 }, 'none', TONES.pink.dark, 6),
  }),
  chosen: size(48, 48, icon('pushpin')),
} satisfies SkinBook;
