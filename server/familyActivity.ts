/*
 * Combines the family's quiz and picking rounds into one answer for the client, at most one record
 * for each.
 */
import { update } from '#proto/fields';
import { feature } from './core/feature';
import { requireFamily } from './family/register';
import { picking } from './familyPickItem';
import { playerCount, quizzes } from './familyQA';

/** Lists the family activities that are running or still to come today. */
export default feature({
  handlers: {
    get_family_activity_info(world, player) {
      const family = requireFamily(world, player);
      // Asking for the list also opens a quiz session that is due.
      const people = playerCount(quizzes.openIfDue(world, family));
      const records = [update(quizzes.recordOf(world, family), { people }), picking.recordOf(world, family)];
      return { activities: records.filter(({ count }) => count > 0) };
    },
  },
});
