/*
 * Builds a ring, a border, a ground and a crest for each quality from 1 to 5. Quality 0 repeats
 * the border, ground and crest of quality 1.
 */
import { border, icon, like, panel, ring, type SkinBook, size } from '../recipes';

const QUALITIES = [1, 2, 3, 4, 5];
/**
 * Found by quality minus one, so quality 1 has paper and 5 has cream. This list and CRESTS need an
 * entry for each quality.
 */
const GROUNDS = ['paper', 'mint', 'sky', 'lilac', 'cream'] as const;
const CRESTS = ['leaf-fluttering-in-wind', 'four-leaf-clover', 'gem-stone', 'blossom', 'crown'];

export default {
  ...Object.fromEntries(
    QUALITIES.flatMap((quality) => [
      [`frame${quality}`, ring(quality)],
      [`roleFrame_${quality}`, size(200, 280, border(quality))],
      [`roleFrameBg_${quality}`, size(200, 280, panel(GROUNDS[quality - 1]))],
      [`deco_${quality}`, size(60, 60, icon(CRESTS[quality - 1]))],
    ]),
  ),
  // For the player's own figure and for empty slots, which have no quality.
  roleFrame_0: size(200, 280, border(1)),
  roleFrameBg_0: size(200, 280, panel('paper')),
  deco_0: size(60, 60, icon(CRESTS[0])),
  head: like('res/itemIcon/role/1400001.png'),
} satisfies SkinBook;
