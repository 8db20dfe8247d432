/*
 * Describes one card in the order of moves, with the fighter's picture on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The enemy card covers the own card exactly, so showing or hiding imgEnemy is enough to change
 * sides.
 */
const CARD = { y: 11, width: 74, height: 78 };

export const MoveSeqUI = {
  type: 'Box',
  props: { width: 74, height: 100 },
  child: [
    { type: 'Image', props: { ...CARD, skin: 'battle/ownCard.png' } },
    { type: 'Image', props: { ...CARD, var: 'imgEnemy', skin: 'battle/enemyCard.png' } },
    { type: 'Image', props: { var: 'img', x: 4, y: 17, width: 66, height: 66 } },
  ],
} as const satisfies ViewDescription;
