/*
 * Lists, unlocks and selects forms of the role that leadOf returns. Unlocking adds an id to that
 * role's allPray, and choosing sets curPray to an id that is already in the list. The forms on
 * offer come from the awakeBase table, matched by the role's id.
 */
import { pb } from '#pb';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { table } from './core/tables';
import type { Player } from './core/World';
import { count, take } from './item';
import { type AwakeRow, leadOf } from './role';

/** Forms that the player's own figure can unlock. The first form is not among them. */
function formsOf(player: Player): AwakeRow[] {
  const lead = leadOf(player);
  return [...table('awakeBase').values()].filter((form) => form.froleID === lead.id);
}

/** Forms of the player's own figure: unlocking them and choosing one. */
export default feature({
  handlers: {
    get_leading_role_pray(_world, player) {
      const lead = leadOf(player);
      const forms = formsOf(player).map(
        ({ rroleID, needCurrency }) =>
          new pb.pray_info({
            prayId: rroleID,
            havePray: lead.allPray.includes(rroleID) ? 1 : 0,
            haveSpi: count(player, needCurrency) > 0 ? 1 : 0,
          }),
      );
      // The lead's own id is put in front and reported as unlocked without a look at allPray,
      // because formsOf leaves it out.
      return { prayLists: [new pb.pray_info({ prayId: lead.id, havePray: 1 }), ...forms] };
    },

    role_god_pray(world, player, { prayId }) {
      const form = formsOf(player).find((each) => each.rroleID === prayId);
      const { allPray } = leadOf(player);
      if (!form || allPray.includes(prayId)) throw new GameError(REFUSED.NO_SUCH_FORM);
      // Payment comes before the push, so an error thrown here leaves the form locked.
      take(world, player, [{ id: form.needCurrency, cnt: 1 }]);
      allPray.push(prayId);
      world.emitAction(player, 'pray', prayId);
      return {};
    },

    use_pray_skin(_world, player, { prayId }) {
      const lead = leadOf(player);
      // Even the lead's own id must be in allPray to be chosen here.
      if (!lead.allPray.includes(prayId)) throw new GameError(REFUSED.UNKNOWN);
      lead.curPray = prayId;
      return {};
    },
  },
});
