/*
 * Stores each player's partner slots, battle seats and prayer skills, and lets the client read and
 * change them. The player's level decides how many slots are open, and this also limits the roles
 * on seats. A partner change recalculates the seats, while a seat change leaves the slots alone.
 * The setters finish their checks before they store anything, so a refused request changes
 * nothing. After start, a gain in level that opens a slot pushes the panel to the client.
 */
import { pb } from '#pb';
import {
  EMPTY,
  FIRST_POSITION,
  isValidSeating,
  PARTNER_SLOTS,
  PRAYER_SLOTS,
  SEATS,
  type Seating,
  seated,
  seatsAfterPartnerChange,
  slotLevels,
} from '#rules/formation';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData } from './core/World';
import { leadOf, roleOf } from './role';
import { registerCondition } from './task';

const CANNOT_LINE_UP = 1103015;
const CANNOT_PRAY = 1313001;
const PARTNERS_LINED_UP = 1200;
/**
 * Takes the place of the role id in the panel for a slot that the level has not opened yet.
 */
const LOCKED = -1;

const empties = (length: number): number[] => Array.from({ length }, () => EMPTY);

export const lineup = playerData('lineup', (player) => ({
  /** Role ids of the partners, by slot. */
  partners: empties(PARTNER_SLOTS),
  /** Role ids by seat, for battles. */
  seats: empties(SEATS).with(0, leadOf(player).id),
  /** The skills that the player can pray for in battles. */
  prayers: empties(PRAYER_SLOTS),
}));

export const seatsOf = (player: Player): readonly number[] => lineup(player).seats;
export const prayersOf = (player: Player): readonly number[] => lineup(player).prayers;

/** Returns how many partner slots are open at a level. */
const slotsOpenAt = (level: number) =>
  slotLevels(row('global', 1)!).filter((needed) => level >= needed).length;

/**
 * Forms of one role share a group, so comparing groups instead of ids also catches two different
 * forms. The row must exist, so empty slots are dropped before this is called here.
 */
const groupOf = (role: number): number => row('characterId', role)!.mutexId;

/**
 * The main role needs no slot, hence the extra one in the capacity: two open slots allow three
 * roles.
 */
const seatingOf = (player: Player): Seating => ({
  lead: leadOf(player).id,
  capacity: slotsOpenAt(levelOf(player)) + 1,
  groupOf,
});

function partnerSlots(player: Player): { roleId: number[] } {
  const open = slotsOpenAt(levelOf(player));
  // With two open slots, partners [7, 0, 0, 0, 0] are sent as [7, 0, -1, -1, -1].
  return { roleId: lineup(player).partners.map((id, slot) => (slot < open ? id : LOCKED)) };
}

/** Counts the partners in slots and on seats, each once. A partner on a seat does not need a slot. */
registerCondition(PARTNERS_LINED_UP, (_world, player) => {
  const { partners, seats } = lineup(player);
  const { id: lead } = leadOf(player);
  const linedUp = seated([...partners, ...seats]).filter((id) => id !== lead);
  return new Set(linedUp.map(groupOf)).size;
});

/** The player's partners, everybody's seat in battles, and the prayer skills. */
export default feature({
  handlers: {
    get_lineup_panel: (_world, player) => partnerSlots(player),
    get_battle_array_seat: (_world, player) => ({ roleId: [...seatsOf(player)] }),
    get_god_pray_skill: (_world, player) => ({ skillId: [...prayersOf(player)] }),

    set_lineup_panel(world, player, { pos, roleId }) {
      const own = lineup(player);
      // Client positions start at FIRST_POSITION, but slots start at 0.
      const slot = pos - FIRST_POSITION;
      if (slot < 0 || slot >= slotsOpenAt(levelOf(player))) throw new GameError(CANNOT_LINE_UP);
      if (roleId !== EMPTY) {
        const { isLead } = roleOf(player, roleId);
        // The slot being changed is emptied in this copy first, so a partner can be replaced by
        // another form of the same role without clashing with itself.
        const others = seated(own.partners.with(slot, EMPTY));
        if (isLead || others.map(groupOf).includes(groupOf(roleId))) throw new GameError(CANNOT_LINE_UP);
      }
      // Must come before the slot is overwritten, since it needs the partner who leaves.
      own.seats = seatsAfterPartnerChange(own.seats, own.partners[slot], roleId, seatingOf(player));
      own.partners[slot] = roleId;
      world.emitAction(player, 'line up');
      return {};
    },

    set_battle_array_seat(world, player, { roleId }) {
      // Called only for its refusal of a role that the player does not own. The result is not
      // needed.
      for (const id of seated(roleId)) roleOf(player, id);
      if (!isValidSeating(roleId, seatingOf(player))) throw new GameError(CANNOT_LINE_UP);
      lineup(player).seats = [...roleId];
      world.emitAction(player, 'line up');
      return {};
    },

    set_god_pray_skill(_world, player, { skillId }) {
      const known = leadOf(player).allPray.map((form) => row('godprayBase', form)?.blessSkillId);
      const chosen = skillId.filter((id) => id !== EMPTY);
      // A repeated skill fails because indexOf finds its first place: in [A, A] the second A has
      // index 1, but indexOf gives 0. Empty slots may repeat, so three of them clear the prayers.
      const areFit = chosen.every((id, index) => known.includes(id) && chosen.indexOf(id) === index);
      if (skillId.length !== PRAYER_SLOTS || !areFit) throw new GameError(CANNOT_PRAY);
      lineup(player).prayers = [...skillId];
      return {};
    },
  },

  start(world) {
    world.onPlayerAction(({ player, kind, target: level, count: gained }) => {
      // Compares with the level before the gain, so a jump over several levels is noticed too:
      // level 6 with a gain of 2 is compared with level 4.
      if (kind !== 'level' || slotsOpenAt(level) === slotsOpenAt(level - gained)) return;
      world.push(player, new pb.sc_get_lineup_panel(partnerSlots(player)));
    });
  },
});
