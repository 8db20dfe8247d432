/*
 * Fills the world with the players of NEIGHBOURS when the feature starts. Those the world lacks
 * are created with garden, experience and clothes; then each one, new or old, enters its own home
 * map at its place, and the chat channels are seeded last.
 */
import { EXPERIENCE } from '#rules/item';
import { newcomerRow } from './account';
import { seedChannels } from './chat';
import { piecesOfSuit, wear } from './clothes';
import { feature } from './core/feature';
import type { World } from './core/World';
import { createGarden } from './gardens/furnish';
import { give } from './item';
import { enterMap, homeKey } from './map';
import { NEIGHBOURS, type Neighbour } from './neighbours/profiles';

function createNeighbour(
  world: World,
  { uid, nick, sex, face, suit, head, frame, exp, garden }: Neighbour,
): void {
  const player = world.playerOrNew(uid, { profile: { nick, sex }, heads: { image: head, frame }, home: {} });
  createGarden(world, player, garden);
  const { eyebrow, eye, mouth } = newcomerRow(player);
  const clothes = [eyebrow[face], eye[face], mouth[face], ...piecesOfSuit(suit, sex)];
  give(world, player, [{ id: EXPERIENCE, cnt: exp }, ...clothes.map((id) => ({ id, cnt: 1 }))]);
  wear(player, clothes);
}

export default feature({
  start(world) {
    for (const neighbour of NEIGHBOURS) {
      // A neighbour that already exists is skipped, so another start does not give the experience
      // and clothes a second time.
      if (!world.players.has(neighbour.uid)) createNeighbour(world, neighbour);
      const player = world.player(neighbour.uid);
      enterMap(world, player, homeKey(player), neighbour.place);
    }
    seedChannels(world);
  },
});
