import { profile } from '#server/account';
import { piecesOfSuit, wear } from '#server/clothes';
import { row } from '#server/core/tables';
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';

const MALE = 2;

/** Changes the player's sex to male, with the face and clothes of a new male player. */
export function asMan(world: World, player: Player): void {
  profile(player).sex = MALE;
  const { cloth, eyebrow, eye, mouth } = row('newPlayer', MALE)!;
  const worn = [eyebrow[0], eye[0], mouth[0], ...piecesOfSuit(cloth, MALE)];
  give(
    world,
    player,
    worn.map((id) => ({ id, cnt: 1 })),
  );
  wear(player, worn);
}
