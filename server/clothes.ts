import { pb } from '#pb';
import { isForSex } from '#rules/sex';
import type { Row } from '#rules/tables';
import { describePlayer, newcomerRow, profile } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { type Item, registerKeeper } from './item';

const NO_SUCH_PIECE = 1200000;
const SAME_KIND_TWICE = 1200002;
const NOT_OWNED = 1200006;
const OTHER_SEX = 1311000;

type Piece = Row<'itemCloth'>;

const NEW = 1;
const SEEN = 0;

const wardrobe = playerData('clothes', () => ({
  /** The player's pieces by id, each `NEW` or `SEEN`. */
  owned: {} as Record<number, number>,
  worn: [] as number[],
}));

/** The pieces of a suit for one sex. */
export function piecesOfSuit(suitId: number, sex: number): number[] {
  return [...table('itemCloth').values()]
    .filter((piece) => piece.suitId === suitId && isForSex(piece, sex))
    .map((piece) => piece.clothesId);
}

export function hasPiece(player: Player, id: number): boolean {
  return id in wardrobe(player).owned;
}

export const piecesOwned = (player: Player): number => Object.keys(wardrobe(player).owned).length;

/** Throws unless the player owns all pieces, they fit the player's sex, and no two are of the same kind. */
export function checkOutfit(player: Player, ids: number[]): void {
  const kinds = ids.map((id) => pieceOf(id).kind);
  if (new Set(kinds).size < kinds.length) throw new GameError(SAME_KIND_TWICE);
  if (!ids.every((id) => hasPiece(player, id))) throw new GameError(NOT_OWNED);
  if (!ids.every((id) => isForSex(pieceOf(id), profile(player).sex))) throw new GameError(OTHER_SEX);
}

/** Replaces the player's outfit with these pieces. */
export function wear(player: Player, ids: number[]): void {
  checkOutfit(player, ids);
  wardrobe(player).worn = ids;
}

function pieceOf(id: number): Piece {
  const piece = row('itemCloth', id);
  if (!piece) throw new GameError(NO_SUCH_PIECE);
  return piece;
}

/** Adds the pieces that the player does not own yet. A second copy of a piece is never stored. */
function addPieces(world: World, player: Player, ids: number[]): void {
  const gained = [...new Set(ids)].filter((id) => !hasPiece(player, id));
  if (gained.length === 0) return;
  for (const id of gained) wardrobe(player).owned[id] = NEW;
  world.push(player, new pb.sc_clothes_change_notify({ clothes: gained.map((id) => toClothes(id, NEW)) }));
}

const toClothes = (clothesid: number, isnew: number) => new pb.Clothes({ clothesid, isnew });

const gainedIds = (items: Item[]) => items.filter(({ cnt }) => cnt > 0).map(({ id }) => id);

registerKeeper([1, 6, 40, 41], {
  count: (player, id) => (hasPiece(player, id) ? 1 : 0),
  change: (world, player, items) => addPieces(world, player, gainedIds(items)),
});

/** Suits as items. A suit is not stored itself, only its pieces for the player's sex. */
registerKeeper([21], {
  partsOf: (player, id) => piecesOfSuit(id, profile(player).sex),
  count(player, id) {
    const pieces = piecesOfSuit(id, profile(player).sex);
    return pieces.length > 0 && pieces.every((piece) => hasPiece(player, piece)) ? 1 : 0;
  },
  change(world, player, items) {
    const pieces = gainedIds(items).flatMap((id) => piecesOfSuit(id, profile(player).sex));
    addPieces(world, player, pieces);
  },
});

/** A player has one point of beauty for each piece owned. */
describePlayer((_world, player) => ({ curClothes: wardrobe(player).worn, beauty: piecesOwned(player) }));

export default feature({
  handlers: {
    get_user_all_clothes: (_world, player) => ({
      clothes: Object.entries(wardrobe(player).owned).map(([id, isnew]) => toClothes(Number(id), isnew)),
    }),
    save_user_clothes(world, player, { clothesid }) {
      wear(player, clothesid);
      world.emitAction(player, 'wear');
      return {};
    },
    change_clothes_isnew_status(_world, player, { clothesid }) {
      for (const id of clothesid) if (hasPiece(player, id)) wardrobe(player).owned[id] = SEEN;
      return {};
    },
  },
  newPlayer(_world, player) {
    const { cloth, eyebrow, eye, mouth } = newcomerRow(player);
    // Players who chose a face on the role creation screen already wear it here.
    const [chosen, usual] = [wardrobe(player).worn, [eyebrow[0], eye[0], mouth[0]]];
    const worn = [...(chosen.length ? chosen : usual), ...piecesOfSuit(cloth, profile(player).sex)];
    for (const id of worn) wardrobe(player).owned[id] = SEEN;
    wear(player, worn);
  },
});
