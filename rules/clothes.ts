import { HEART_PETALS } from './item';

interface Piece {
  clothesId: number;
  quality: number;
}

interface Item {
  id: number;
  cnt: number;
}

export interface Wardrobe {
  /** What an item is made of: a suit's pieces, or the piece itself; nothing for what is not worn. */
  piecesOf(itemId: number): readonly Piece[];
  owns(pieceId: number): boolean;
}

const FINE = 4;
const petalsFor = ({ quality }: Piece) => (quality >= FINE ? 10 : 5);

/**
 * What somebody gets of a reward: in place of clothes that they own, and of all but the first of the same, come heart
 * petals, as from the spirit tree.
 */
export function rewardFor({ piecesOf, owns }: Wardrobe, reward: readonly Item[]): Item[] {
  let petals = 0;
  const rest = reward.flatMap((item) => {
    const pieces = piecesOf(item.id);
    if (pieces.length === 0) return [item];
    const isNew = !pieces.every(({ clothesId }) => owns(clothesId));
    petals += (item.cnt - Number(isNew)) * pieces.reduce((sum, piece) => sum + petalsFor(piece), 0);
    return isNew ? [{ id: item.id, cnt: 1 }] : [];
  });
  return petals > 0 ? [{ id: HEART_PETALS, cnt: petals }, ...rest] : rest;
}
