import { pb } from '#pb';
import { energyOf, secondsToNextPoint, UNLOCK_BY } from '#rules/elfEnergy';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { petCard } from './flowerPet';
import { count, type Item, take } from './item';
import { isTaskDone } from './task';

const TOO_LITTLE_ENERGY = 1101008;

type OrbRow = Row<'elfEnergy'>;

/**
 * The player's unlocked orbs, which store elf energy, by id. `remain` is the energy of an orb at `updateTime`. The time
 * 0 is long ago, so the first orb starts full.
 */
const orbs = playerData(
  'elfEnergy',
  (): Record<number, { remain: number; updateTime: number }> => ({
    1: { remain: 0, updateTime: 0 },
  }),
);

const capacityAt = (level: number): number => row('userLevel', level)!.energy;
const capacityOf = (player: Player) => capacityAt(levelOf(player));

const toInfo = (player: Player, id: number) =>
  new pb.spiritInfo({ id, total: capacityOf(player), ...orbs(player)[id] });
const allInfos = (player: Player) => Object.keys(orbs(player)).map((id) => toInfo(player, Number(id)));

function sendOrbs(world: World, player: Player): void {
  world.push(player, new pb.sc_build_spirit_info_noitfy({ sInfo: allInfos(player) }));
}

/**
 * Adds the energy gained since the last update. An orb that is not full keeps the seconds that count towards its next
 * point.
 */
function updateEnergy(world: World, player: Player, total = capacityOf(player)): void {
  const { now } = world.clock;
  const step = row('global', 1)!.fairyPower.v2;
  for (const kept of Object.values(orbs(player))) {
    const orb = { ...kept, total };
    kept.remain = energyOf(orb, now, step);
    kept.updateTime = kept.remain < total ? now + secondsToNextPoint(orb, now, step) - step : now;
  }
}

/**
 * Takes items and energy. The energy of the first orb is used up first. Throws and takes nothing if there is not enough
 * of both.
 */
export function takeWithEnergy(world: World, player: Player, items: readonly Item[], energy: number): void {
  updateEnergy(world, player);
  const held = Object.values(orbs(player));
  if (held.reduce((sum, { remain }) => sum + remain, 0) < energy) throw new GameError(TOO_LITTLE_ENERGY);
  take(world, player, items);
  let owed = energy;
  for (const orb of held) {
    const share = Math.min(orb.remain, owed);
    orb.remain -= share;
    owed -= share;
  }
  sendOrbs(world, player);
}

function mayUnlock(world: World, player: Player, { unlock, currency }: OrbRow): boolean {
  if (unlock.v1 === UNLOCK_BY.PET_CARD) return petCard(world, player) >= unlock.v2;
  if (unlock.v1 === UNLOCK_BY.TASKS) return currency.every((taskId) => isTaskDone(world, player, taskId));
  return count(player, unlock.v2) >= unlock.v3;
}

export default feature({
  handlers: {
    get_spirit_info(world, player) {
      // This also corrects an update time that lies in the future because the machine's clock was wrong. Otherwise the
      // orb would not refill.
      updateEnergy(world, player);
      return { sInfo: allInfos(player) };
    },
    /**
     * Unlocks an orb, which starts full. If it is unlocked already, for example after a lost reply, returns its current
     * state.
     */
    unlock_spirit(world, player, { idx }) {
      if (!orbs(player)[idx]) {
        const orb = row('elfEnergy', idx);
        if (!orb || !mayUnlock(world, player, orb))
          throw new GameError(REFUSED.AS_TOLD, '还没有达到唤醒的条件');
        orbs(player)[idx] = { remain: capacityOf(player), updateTime: world.clock.now };
      }
      return { sInfo: toInfo(player, idx) };
    },
    buy_spirit(world, player, { idx }) {
      const orb = orbs(player)[idx];
      if (!orb) throw new GameError(REFUSED.AS_TOLD, '这颗能量球还没有唤醒');
      updateEnergy(world, player);
      const total = capacityOf(player);
      const { v1: id, v2: price } = row('global', 1)!.energyCost;
      take(world, player, [{ id, cnt: price * (total - orb.remain) }]);
      orb.remain = total;
      sendOrbs(world, player);
      return {};
    },
  },
  advanced(_world, player) {
    for (const orb of Object.values(orbs(player))) orb.remain = capacityOf(player);
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target: level, count: gained }) => {
      if (kind !== 'level') return;
      updateEnergy(world, player, capacityAt(level - gained));
      sendOrbs(world, player);
    });
  },
});
