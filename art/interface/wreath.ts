import { likeness } from '../likeness';
import { headFrame } from './frames';

const FIRST_FRAME = 2500001;
const RADIUS = 46;

/**
 * Design of each portrait frame: the quality that sets the colour of the ring, the emblem, and the plant round the
 * ring.
 */
const LOOKS = [
  [2, 'four-leaf-clover', 'herb'],
  [5, 'rose', 'cherry-blossom'],
  [5, 'sun', 'maple-leaf'],
  [4, 'glowing-star', 'sparkles'],
  [1, 'crescent-moon', 'leaf-fluttering-in-wind'],
  [3, 'front-facing-baby-chick', 'paw-prints'],
  [5, 'gem-stone', 'star'],
  [2, 'seedling', 'droplet'],
  [3, 'bird', 'cloud'],
  [3, 'spouting-whale', 'bubbles'],
  [1, 'chestnut', 'evergreen-tree'],
  [3, 'kite', 'ribbon'],
  [4, 'anchor', 'spiral-shell'],
  [2, 'umbrella', 'droplet'],
  [2, 'bell', 'tulip'],
  [5, 'red-apple', 'hibiscus'],
  [2, 'deer', 'mushroom'],
  [4, 'flute', 'musical-note'],
  [3, 'ferris-wheel', 'blossom'],
  [4, 'red-paper-lantern', 'sparkles'],
] as const;

function onRing(name: string, degrees: number, side: number): string {
  const angle = (degrees * Math.PI) / 180;
  return likeness(
    name,
    60 + RADIUS * Math.cos(angle) - side / 2,
    59 + RADIUS * Math.sin(angle) - side / 2,
    side,
  );
}

/** The portrait frame with that id, in a space of 120 × 120. */
export function wreath(id: number): string {
  const [quality, emblem, twine] = LOOKS[Math.abs(id - FIRST_FRAME) % LOOKS.length];
  const twined = [75, 105, 165, 305, 332].map((degrees) => onRing(twine, degrees, 24));
  return headFrame(quality) + twined.join('') + onRing(emblem, 135, 44);
}
