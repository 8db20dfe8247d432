/*
 * Shows the tabs of the activity module. The shared setup calls the server's own handlers, so the
 * claims are stored as a real request would store them. Two scenes clear that setup and open the
 * module as the newcomer.
 */
import { pb } from '#pb';
import { GROW_PLAN_PRODUCT } from '#rules/activity';
import { profile } from '#server/account';
import activity from '#server/activity';
import type { Player, World } from '#server/core/World';
import { deliver } from '#server/recharge';
import { scenes } from '../Scene';

const DAY = 86400;
const MISSED_DAYS = 7;
const handlers = activity.handlers!;

/** The third day of the challenge, with something claimed on every tab. */
function halfClaimed(world: World, player: Player): void {
  // With a DAY of 86400 seconds, this is 216000 seconds before now.
  profile(player).regtime = world.clock.now - 2.5 * DAY;
  handlers.user_sign_in!(world, player, new pb.cs_user_sign_in());
  // A reply without canSignInDays counts as 0, and the loop below then makes up no day.
  const { canSignInDays = 0 } = handlers.get_sign_in_reward_status!(
    world,
    player,
    new pb.cs_get_sign_in_reward_status(),
  )!;
  // Ten open days give seven calls, three give three.
  for (let day = 0; day < Math.min(MISSED_DAYS, canSignInDays); day++)
    handlers.user_add_sign!(world, player, new pb.cs_user_add_sign());
  handlers.get_daily_strength_reward!(world, player, new pb.cs_get_daily_strength_reward());
  handlers.get_level_activity_reward!(
    world,
    player,
    new pb.cs_get_level_activity_reward({ index: 2, type: 1 }),
  );
  // The plan must be bought before its first reward can be claimed.
  deliver(world, player, GROW_PLAN_PRODUCT);
  handlers.get_grow_plan_reward!(world, player, new pb.cs_get_grow_plan_reward({ id: 1 }));
}

export default scenes(
  { open: 'activity.ActivityModule', given: halfClaimed },
  {
    signIn: {},
    levels: { taps: ['.tab_1'] },
    stamina: { taps: ['.tab_2'] },
    challenge: { taps: ['.tab_3'] },
    prizeTip: {
      taps: ['.tab_3', '.panel.btnNext', '.panel.listDay[5]'],
      play: (player) => player.press('.panel.imgIcon_0'),
    },
    plan: { taps: ['.tab_4'] },
    planForSale: { as: 'newcomer', given: undefined, taps: ['.tab_4'] },
    firstSignIn: { as: 'newcomer', given: undefined },
  },
);
