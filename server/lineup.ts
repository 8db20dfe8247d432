import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData } from './core/World';
import { leadOf, roleOf } from './role';
import { measure } from './task';

const CANNOT_LINE_UP = 1103015;
const PARTNERS_LINED_UP = 1200;

/** The first place is the own figure's. */
const FIRST_POSITION = 2;
const PLACES = 5;
const LOCKED = -1;
const SEATS = 6;
const PRAYER_SLOTS = 3;

const lineup = playerData('lineup', (player) => ({
  /** The partners' ids by place, 0 for nobody. */
  partners: Array.from({ length: PLACES }, () => 0),
  /** Who stands where in battles, 0 for nobody. */
  seats: Array.from({ length: SEATS }, (_, seat) => (seat === 0 ? leadOf(player).id : 0)),
  /** The skills that the player can pray for in battles, 0 for an empty slot. */
  prayers: Array.from({ length: PRAYER_SLOTS }, () => 0),
}));

export const seatsOf = (player: Player): readonly number[] => lineup(player).seats;
export const prayersOf = (player: Player): readonly number[] => lineup(player).prayers;

/** The player's level opens one place after the other. */
const isOpen = (player: Player, place: number) =>
  levelOf(player) >= row('global', 1)![`levelOfColumn${place + 1}`];

const sameBeing = (one: number, other: number) =>
  row('characterId', one)!.mutexId === row('characterId', other)!.mutexId;

measure(PARTNERS_LINED_UP, (_world, player) => lineup(player).partners.filter((id) => id > 0).length);

/** Whom the player takes along. */
export default feature({
  handlers: {
    get_lineup_panel: (_world, player) => ({
      roleId: lineup(player).partners.map((id, place) => (isOpen(player, place) ? id : LOCKED)),
    }),
    get_battle_array_seat: (_world, player) => ({ roleId: [...seatsOf(player)] }),
    get_god_pray_skill: (_world, player) => ({ skillId: [...prayersOf(player)] }),
    set_lineup_panel(world, player, { pos, roleId }) {
      const { partners } = lineup(player);
      const place = pos - FIRST_POSITION;
      if (!(place in partners) || !isOpen(player, place)) throw new GameError(CANNOT_LINE_UP);
      if (roleId > 0) {
        const isLead = roleOf(player, roleId) === leadOf(player);
        const isAlong = partners.some((id, other) => id > 0 && other !== place && sameBeing(id, roleId));
        if (isLead || isAlong) throw new GameError(CANNOT_LINE_UP);
      }
      partners[place] = roleId;
      world.did(player, 'line up', roleId);
      return {};
    },
  },
});
