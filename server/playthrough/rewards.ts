/*
 * Collects rewards that wait for the player in the mail, the welfare pages and the badge album.
 * Each function returns at once if its feature is not open yet. Rewards whose state is known from
 * an answer are requested with `ask`, the others are just tried with `attempt`.
 */
import { LEVEL_REWARD, SPECIAL_DAY } from '#rules/activity';
import { CO_TYPE, stepsClaimed } from '#rules/collection';
import { row } from '../core/tables';
import { FEATURE, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';

export async function claimMail(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.MAIL)) return;
  for (const { seq, getReward, rewardInfo } of (await me.ask('get_mail_info')).mailInfo)
    if (!getReward && rewardInfo.length > 0) await me.ask('get_mail_reward', { seq });
}

export async function claimWelfare(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.WELFARE)) return;
  // The rewards for certain numbers of days are tried only after a successful sign-in.
  if (await me.attempt('user_sign_in'))
    for (const days of SPECIAL_DAY) await me.attempt('get_user_days_sign_reward', { days });
  await me.attempt('get_daily_strength_reward');
  await me.attempt('get_strength_activity_reward');
  // Bit n of `flag` marks row n of the table as claimed, while requests count from 1. With a flag
  // of 5, rows 0 and 2 are done, and row 1 is requested as index 2.
  const { flag } = await me.ask('get_level_activity_status');
  for (const [position, { levelLimit }] of rowsOf('levelReward').entries())
    if (levelLimit <= me.level && !(flag & (1 << position)))
      await me.ask('get_level_activity_reward', { index: position + 1, type: LEVEL_REWARD.NORMAL });
}

export async function claimBadges(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.ALBUM)) return;
  for (const { badgeId, step, rewardStep } of (await me.ask('get_all_badge_collections_info')).badgeList) {
    const series = row('collectAchievement', badgeId)!;
    // Sends one request for each step that is reached but not claimed. The request names only the
    // badge, not the step. With needs of 10, 50 and 100, progress 60 and one step claimed, there
    // is one request, for 50.
    for (const need of series.achievementNeeds.slice(stepsClaimed(series, rewardStep)))
      if (need <= step) await me.ask('get_badge_collections_reward', { badgeId });
  }
  await me.attempt('get_achievement_collections_reward', { type: CO_TYPE.BADGE });
}
