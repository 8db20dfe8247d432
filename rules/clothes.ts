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

/** What somebody gets of a reward: in place of clothes that they own come heart petals, as from the spirit tree. */
export function rewardFor({ piecesOf, owns }: Wardrobe, reward: readonly Item[]): Item[] {
  const isOwned = ({ id }: Item) => {
    const pieces = piecesOf(id);
    return pieces.length > 0 && pieces.every(({ clothesId }) => owns(clothesId));
  };
  const pieces = reward.filter(isOwned).flatMap(({ id }) => piecesOf(id));
  const petals = pieces.reduce((sum, piece) => sum + petalsFor(piece), 0);
  const rest = reward.filter((item) => !isOwned(item));
  return petals > 0 ? [{ id: HEART_PETALS, cnt: petals }, ...rest] : rest;
}
