/*
 * Counts player actions for the album, both over a player's lifetime and by week. `countAction`
 * adds an action to each counter that matches its kind and target. Badges and chronicle read the
 * lifetime sums through `counted`, and the weekly report reads the finished week through
 * `lastWeek`. Old weeks are dropped when the first counted action of a new week arrives.
 */
import { dayOf, weekOf } from '#rules/day';
import { FAIRY_BEANS, KIND, kindOf } from '#rules/item';
import { CHAPTERS } from '#rules/stage';
import type { ActionKind } from '../core/actions';
import { row } from '../core/tables';
import { type Player, type PlayerAction, playerData, type World } from '../core/World';

/**
 * Gives undefined for an unknown stage or chapter, which then matches no kind of chapter.
 */
export function chaptersOfStage(stageId: number): number | undefined {
  const stage = row('stageBase', stageId);
  return stage && row('chapterBase', stage.chapter)?.activity;
}

/** The player actions that the album counts. Some counters include only certain targets. */
const COUNTED = {
  plantings: ['plant'],
  flowers: ['harvest', (id) => kindOf(id) === KIND.FLOWER],
  products: ['harvest', (id) => kindOf(id) === KIND.PRODUCT],
  orders: ['finish order'],
  familyOrders: ['finish family order'],
  beans: ['gain', (id) => id === FAIRY_BEANS],
  dew: ['water tree'],
  gifts: ['give gift'],
  blessings: ['bless role'],
  clovers: ['give clover'],
  helps: ['speed up for friend'],
  gatherings: ['gather'],
  stages: ['pass stage'],
  trials: ['pass stage', (id) => chaptersOfStage(id) === CHAPTERS.TRIALS],
  explorations: ['explore'],
} satisfies Record<string, [action: ActionKind, counts?: (target: number) => boolean]>;

export type Counter = keyof typeof COUNTED;
type Counts = Partial<Record<Counter, number>>;

interface Week {
  counts: Counts;
  /** The days on which at least one action was counted. */
  days: number[];
}

const tally = playerData('albumTally', () => ({
  ever: {} as Counts,
  /** The current week and the one before, by week number. */
  weeks: {} as Record<number, Week>,
}));

const emptyWeek = (): Week => ({ counts: {}, days: [] });

export function countAction(world: World, { player, kind, target, count }: PlayerAction): void {
  for (const counter of Object.keys(COUNTED) as Counter[]) {
    // One action can raise several counters: passing a trial stage adds to both `stages` and
    // `trials`. A counter without a test takes any target.
    const [action, counts = () => true] = COUNTED[counter];
    if (action !== kind || !counts(target)) continue;
    const week = currentWeek(world, player);
    // Adds the action's own count, so one harvest of 5 flowers adds 5.
    for (const sums of [tally(player).ever, week.counts]) sums[counter] = (sums[counter] ?? 0) + count;
    const today = dayOf(world.clock.now);
    if (!week.days.includes(today)) week.days.push(today);
  }
}

function currentWeek(world: World, player: Player): Week {
  const kept = tally(player);
  const number = weekOf(world.clock.now);
  // The right side is evaluated first, so `lastWeek` still sees the old weeks. With week 10 stored
  // and now 11, both 10 and 11 are kept; if it is already 13, week 12 is filled in empty and 10 is
  // dropped.
  if (!kept.weeks[number]) kept.weeks = { [number - 1]: lastWeek(world, player), [number]: emptyWeek() };
  return kept.weeks[number];
}

export const counted = (player: Player, counter: Counter): number => tally(player).ever[counter] ?? 0;

/**
 * Looks up by week number, so it is right even before the player's first action this week. The
 * empty week it may return is not stored.
 */
export const lastWeek = (world: World, player: Player): Week =>
  tally(player).weeks[weekOf(world.clock.now) - 1] ?? emptyWeek();
