/*
 * Plays the game day by day. `playThrough` waits for each visiting hour, and `visit` then runs all
 * chores in a fixed order, again and again while milestones are being reached. Progress is not
 * stored here: it is read from the player's state each time, and comparing the open milestones
 * before and after tells what a round or a day has achieved.
 */
import { dressUp, visitTemple } from './clothes';
import { explore } from './exploration';
import { buildWorkshops, harvest, raiseWorkshops, runWorkshops, sow, tend } from './garden';
import { gather } from './gathering';
import { NeededGoods } from './NeededGoods';
import { deliverOrders, fillPots } from './orders';
import { claimBadges, claimMail, claimWelfare } from './rewards';
import { bless, feedPotions, giveGifts, lineUp, raiseStars } from './roles';
import { rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { buyDecorations, openBoxes, tidyWarehouse } from './shopping';
import { followStory, mainStages, practise, teamPower } from './stages';
import { acceptedTasks, CONDITION, expand, handleTasks, isMilestone, MAIN } from './tasks';
import { tendTree } from './tree';

/** Hours of the day at which the player visits the game. */
const VISIT_HOURS = [8, 13, 18, 22];
/** Seconds between two rounds of chores. A visit goes on as long as each round reaches a milestone. */
const PAUSE = 360;

/**
 * The order matters: output is collected before goods are delivered, and the deliveries report
 * what they still lack. These needs and those of the tasks must all be in `wishes` before
 * workshops, flower beds and gathering use it. `tend` follows `sow`, so that flowers planted now
 * are watered in the same round.
 */
async function keepGarden(me: ScriptedPlayer): Promise<void> {
  await tidyWarehouse(me);
  await harvest(me);
  await buildWorkshops(me);
  await raiseWorkshops(me);
  const needs = [await visitTemple(me), await fillPots(me), await deliverOrders(me)];
  const wishes = new NeededGoods(me);
  for (const { target, left } of await acceptedTasks(me, CONDITION.MAKE)) wishes.addNew(target, left);
  wishes.add(needs.flat());
  await runWorkshops(me, wishes);
  await sow(me, wishes);
  await tend(me);
  await gather(me, wishes);
}

/**
 * Chores run one after another in this order. `handleTasks` appears twice, so that tasks fulfilled
 * by the chores in between are handled in the same round, before `expand`. The team is
 * strengthened and lined up before it enters stages.
 */
const CHORES = [
  handleTasks,
  claimMail,
  claimWelfare,
  claimBadges,
  openBoxes,
  keepGarden,
  dressUp,
  buyDecorations,
  tendTree,
  feedPotions,
  raiseStars,
  bless,
  giveGifts,
  lineUp,
  followStory,
  practise,
  explore,
  handleTasks,
  expand,
];

/**
 * Names serve as keys when the lists of two moments are compared, so they must differ from each
 * other.
 */
const MILESTONES = [
  ...rowsOf('taskData')
    .filter(({ type }) => type === MAIN)
    .map(({ task_id }) => ({
      name: `task ${task_id}`,
      isDone: (me: ScriptedPlayer) => me.claimedTasks.has(task_id),
    })),
  ...mainStages.map(({ id, stageTitle }) => ({
    name: `stage ${stageTitle}`,
    isDone: (me: ScriptedPlayer) => me.passedStages.has(id),
  })),
  ...rowsOf('extensionConsume').map(({ Count }) => ({
    name: `expansion ${Count}`,
    isDone: (me: ScriptedPlayer) => me.openedAreas.length >= Count,
  })),
];

/**
 * Summary of one round of all visiting hours. Level and power are those after the last visit.
 */
export interface Day {
  level: number;
  power: number;
  /** Main tasks, main stages and expansions finished on this day. */
  reached: string[];
  /** Texts of the main tasks and expansion tasks that are still open at the end of the day. */
  waitingFor: string[];
}

const milestonesLeft = (me: ScriptedPlayer) =>
  MILESTONES.filter(({ isDone }) => !isDone(me)).map(({ name }) => name);

/**
 * Comparing the counts is enough as long as a milestone, once reached, stays reached. The call
 * repeats itself after a pause and ends with the first round that brings nothing new.
 */
async function visit(me: ScriptedPlayer): Promise<void> {
  const before = milestonesLeft(me).length;
  for (const chore of CHORES) await chore(me);
  if (milestonesLeft(me).length === before) return;
  me.wait(PAUSE);
  await visit(me);
}

/**
 * Moves on to the next start of `hour` in local time. An hour that has already begun counts as
 * past: at 8:20, waiting for 8 leads to 8:00 tomorrow. The player's clock counts seconds and
 * `Date` milliseconds, hence the factor of 1000.
 */
function waitUntilHour(me: ScriptedPlayer, hour: number): void {
  const next = new Date(me.now * 1000);
  if (next.getHours() >= hour) next.setDate(next.getDate() + 1);
  me.wait(next.setHours(hour, 0, 0) / 1000 - me.now);
}

/** Plays until all milestones are reached or `mostDays` have passed. */
export async function playThrough(
  me: ScriptedPlayer,
  mostDays: number,
): Promise<{ days: Day[]; ahead: string[] }> {
  const days: Day[] = [];
  while (milestonesLeft(me).length > 0 && days.length < mostDays) {
    const before = milestonesLeft(me);
    // If the game starts at 15:00, the first visit is at 8:00 the next day, and the other hours
    // follow from there.
    for (const hour of VISIT_HOURS) {
      waitUntilHour(me, hour);
      await visit(me);
    }
    const after = milestonesLeft(me);
    days.push({
      level: me.level,
      power: await teamPower(me),
      reached: before.filter((name) => !after.includes(name)),
      waitingFor: (await acceptedTasks(me)).filter(isMilestone).map(({ task_target }) => task_target),
    });
  }
  // An empty `ahead` means that all milestones were reached within the limit.
  return { days, ahead: milestonesLeft(me) };
}
