import { GUIDED_KING } from '#rules/guide';
import { POOL } from '#rules/prize';
import {
  CRYSTAL_POINT,
  crystalPeriod,
  crystalsOf,
  DEW,
  hasCrystal,
  isFull,
  SLOTS,
  TREE_BUILDING_TYPE,
  WATERINGS,
} from '#rules/spirittree';
import { describeEntry, levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { takeWithEnergy } from './elfEnergy';
import { isInGuide } from './guide/pupil';
import { take, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { draw } from './spirittree/draw';
import { registerCondition } from './task';

const NO_SUCH_CRYSTAL = 1205003;
const NO_ROOM = 1205004;

const TREE_LEVEL = 1600;
const TREE_GUIDE = 14;
/** Tree level of advanced players in tests. */
const ADVANCED_LEVEL = 20;

const tree = playerData('spiritTree', () => ({ level: 1 }));
/**
 * Crystals on the player's tree. `mask` has a bit for each slot with a crystal. `nextAt` is the time when the next
 * crystal is ready, or 0 before the first visit and on a full tree.
 */
const crystals = playerData('crystals', () => ({
  mask: 0,
  nextAt: 0,
  freeWaterings: 1,
  hasGuidePrize: false,
}));

export const treeLevelOf = (player: Player) => tree(player).level;

const levelRow = (level: number) =>
  [...table('manageBuildingUpdate').values()].find(
    (each) => each.buildingTypeId === TREE_BUILDING_TYPE && each.level === level,
  );

/** Maximum number of flowers in the garden, set by the level of the player's tree. */
export const plantsOfTree = (player: Player): number => levelRow(treeLevelOf(player))!.plantLimit;

const periodOf = (player: Player) => crystalPeriod(treeLevelOf(player), row('global', 1)!.treeEnergy);

const emptySlots = (mask: number) => SLOTS.filter((slot) => !hasCrystal(mask, slot));

function setNextCrystal(world: World, player: Player, nextAt: number): void {
  if (nextAt === crystals(player).nextAt) return;
  crystals(player).nextAt = nextAt;
  scheduleRedPoint(world, player);
}

/** Sets a timer that updates the red point when the next crystal is ready. */
function scheduleRedPoint(world: World, player: Player): void {
  const wait = crystals(player).nextAt - world.clock.now;
  const tell = () => pushRedPoint(world, player, CRYSTAL_POINT);
  if (wait > 0) world.clock.after(wait, tell, `crystal of ${player.uid}`);
}

/** Adds the crystals that have grown since the last call, and returns the state of the tree. */
function grow(world: World, player: Player) {
  const kept = crystals(player);
  const { now } = world.clock;
  let nextAt = Math.min(kept.nextAt || Number.POSITIVE_INFINITY, now + periodOf(player));
  for (const slot of emptySlots(kept.mask)) {
    if (nextAt > now) break;
    kept.mask |= 1 << slot;
    nextAt += periodOf(player);
  }
  setNextCrystal(world, player, isFull(kept.mask) ? 0 : nextAt);
  return { crystalpos: kept.mask, excesstime: Math.max(0, Math.ceil(kept.nextAt - now)) };
}

/**
 * Whether the player still gets the free watering and the fixed prize of the new-player guide. Both end when the player
 * has picked the first crystal in the guide. Otherwise, a client could claim to be in the guide for ever.
 */
const isOwedGuidePrize = (player: Player) => isInGuide(player, TREE_GUIDE) && !crystals(player).hasGuidePrize;

function pick(world: World, player: Player, slot: number) {
  const isKing = isOwedGuidePrize(player);
  crystals(player).mask &= ~(1 << slot);
  crystals(player).hasGuidePrize ||= isKing;
  return draw(world, player, POOL.TREE, isKing ? GUIDED_KING : undefined);
}

registerCondition(TREE_LEVEL, (_world, player) => tree(player).level);

describeEntry((_world, player) => ({ spiritTreeLvl: treeLevelOf(player) }));

redPoint(CRYSTAL_POINT, (world, player) => {
  const { mask, nextAt } = crystals(player);
  return mask !== 0 || (nextAt > 0 && nextAt <= world.clock.now);
});

export default feature({
  handlers: {
    get_spirit_tree_info: (world, player) => ({
      ...grow(world, player),
      isFreeFirst: crystals(player).freeWaterings,
    }),
    add_spirit_tree_energy: grow,
    water_spirit_tree(world, player, { flag }) {
      const watering = WATERINGS[flag];
      if (!watering) throw new GameError(REFUSED.AS_TOLD, '没有这种浇灌方式');
      const empty = emptySlots(grow(world, player).crystalpos);
      if (empty.length < watering.crystals) throw new GameError(NO_ROOM);
      const kept = crystals(player);
      const isOnce = watering === WATERINGS[0];
      const isGuideGift = isOnce && kept.mask === 0 && isOwedGuidePrize(player);
      if (isOnce && kept.freeWaterings > 0) kept.freeWaterings--;
      else if (!isGuideGift) take(world, player, [{ id: DEW, cnt: watering.dew }]);
      for (const slot of empty.slice(0, watering.crystals)) kept.mask |= 1 << slot;
      world.emitAction(player, 'water tree', 0, watering.dew);
      pushRedPoint(world, player, CRYSTAL_POINT);
      return { crystalpos: grow(world, player).crystalpos };
    },
    collect_flower_god_crystal(world, player, { crystalpos }) {
      const slot = crystalpos - 1;
      if (!crystalsOf(grow(world, player).crystalpos).includes(slot)) throw new GameError(NO_SUCH_CRYSTAL);
      return { godTree: pick(world, player, slot), ...grow(world, player) };
    },
    collect_all_flower_god_crystal(world, player) {
      const slots = crystalsOf(grow(world, player).crystalpos);
      if (slots.length === 0) throw new GameError(REFUSED.AS_TOLD, '神树上没有花神结晶可收取');
      return { godTree: slots.map((slot) => pick(world, player, slot)), ...grow(world, player) };
    },
    spirit_tree_upgrade_level(world, player) {
      const next = levelRow(treeLevelOf(player) + 1);
      if (!next) throw new GameError(REFUSED.AS_TOLD, '精灵神树已经是最高等级了');
      if (levelOf(player) < next.limit.v2) throw new GameError(REFUSED.AS_TOLD, '花园主人的等级还不够');
      takeWithEnergy(world, player, toItems(next.item), next.energy);
      grow(world, player);
      tree(player).level = next.level;
      setNextCrystal(world, player, Math.min(crystals(player).nextAt, world.clock.now + periodOf(player)));
      world.emitAction(player, 'raise tree');
      return { level: next.level };
    },
  },
  advanced(_world, player) {
    tree(player).level = ADVANCED_LEVEL;
  },
  start(world) {
    for (const player of world.players.values()) scheduleRedPoint(world, player);
  },
});
