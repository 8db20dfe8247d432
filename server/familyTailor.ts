/*
 * Turns a request for a piece of clothing into an exchange of materials for that piece. Both
 * handlers look up the pattern, work out its lock by the rules of their own workshop, and leave
 * the remaining checks and the exchange to `make`. Separately, a listener on player actions pushes
 * the temple's red point again when a level or a stock of materials changes what can be made.
 */
import { BaseBuild } from '#rules/family';
import { hutLock, type Pattern, type SuitLock, TEMPLE_RED_POINT, templeLock } from '#rules/familyTailor';
import { isForSex } from '#rules/sex';
import { levelOf, profile } from './account';
import { hasPiece } from './clothes';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import type { Player, PlayerAction, World } from './core/World';
import { levelOfBuilding, requireFamily } from './family/register';
import { count, give, isMaterial, take, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';

const templePatterns = () => [...table('clothTemple').values()];

/**
 * A suit counts as owned when the player has at least one item with the suit's id.
 */
const lockInTemple = (player: Player, pattern: Pattern) =>
  templeLock(pattern, levelOf(player), (suitId) => count(player, suitId) > 0);

/**
 * A pattern for the other sex is refused in the same way as an id that is not in the table.
 */
function patternFor(player: Player, tableName: 'familyClothStore' | 'clothTemple', clothId: number): Pattern {
  const pattern = row(tableName, clothId);
  if (!pattern || !isForSex(pattern, profile(player).sex)) throw new GameError(REFUSED.NO_SUCH_ITEM);
  return pattern;
}

function make(world: World, player: Player, { clothId, materials, pay }: Pattern, lock?: SuitLock): void {
  if (lock) throw new GameError(REFUSED.AS_TOLD, '当前图纸尚未解锁^_^');
  if (hasPiece(player, clothId)) throw new GameError(REFUSED.AS_TOLD, '已经拥有这件服装啦~');
  // Both checks come before this line, so a refused player pays nothing. Materials and price go in
  // a single `take`, which throws if something is short, and the piece is given only after that.
  take(world, player, toItems([...materials, pay]));
  give(world, player, [{ id: clothId, cnt: 1 }]);
}

redPoint(TEMPLE_RED_POINT, (_world, player) =>
  templePatterns().some(
    (pattern) =>
      isForSex(pattern, profile(player).sex) &&
      !hasPiece(player, pattern.clothId) &&
      pattern.materials.every(({ v1, v2 }) => count(player, v1) >= v2) &&
      !lockInTemple(player, pattern),
  ),
);

/**
 * Whether this action changes which clothes the player can make in the temple: the player now has enough of a material
 * for one of them, or no longer has enough.
 */
function changesAvailability({ player, kind, target, count: change }: PlayerAction): boolean {
  if ((kind !== 'gain' && kind !== 'spend') || !isMaterial(target)) return false;
  // The action has already changed the stock, so the earlier amount is worked out backwards: with
  // 2 petals after a gain of 1, there was 1 before.
  const now = count(player, target);
  const before = kind === 'gain' ? now - change : now + change;
  // Only crossing a needed amount matters. For a pattern that needs 2, going from 1 to 2 or back
  // counts, but going from 5 to 6 does not.
  return templePatterns().some(({ materials }) =>
    materials.some(({ v1, v2 }) => v1 === target && now >= v2 !== before >= v2),
  );
}

/**
 * Makes clothes from materials, in the family's tailor hut or in the temple. Clothes from the hut also cost
 * contribution points.
 */
export default feature({
  handlers: {
    create_family_suit_clothes(world, player, { clothesid }) {
      const hutLevel = levelOfBuilding(requireFamily(world, player), BaseBuild.TAILOR);
      const pattern = patternFor(player, 'familyClothStore', clothesid);
      make(world, player, pattern, hutLock(pattern, hutLevel, levelOf(player)));
      return { clothesid };
    },
    create_tailor_temple_clothes(world, player, { clothesid }) {
      const pattern = patternFor(player, 'clothTemple', clothesid);
      make(world, player, pattern, lockInTemple(player, pattern));
      // Reached only if `make` did not throw, so a refused request emits no action.
      world.emitAction(player, 'exchange clothes', clothesid);
      return { clothesid };
    },
  },
  start(world) {
    world.onPlayerAction((action) => {
      if (world.isOnline(action.player.uid) && (action.kind === 'level' || changesAvailability(action)))
        pushRedPoint(world, action.player, TEMPLE_RED_POINT);
    });
  },
});
