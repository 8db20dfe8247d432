/*
 * Keeps the diary of a player's firsts: it stores when each milestone was first reached, along
 * with the names its text needs. Player actions enter through `noteMilestones`, which tests them
 * against the table of milestones and writes an entry at most once. `chronicleOf` then joins the
 * stored entries with the rows of `collectChronicle` for the client. Some conditions read totals
 * from the tally, so an action must be counted before it is noted here.
 */
import { pb } from '#pb';
import { isClothing } from '#rules/item';
import { isRareFlower } from '#rules/shop';
import { CHAPTERS } from '#rules/stage';
import type { TableWith } from '#rules/tables';
import { profile } from '../account';
import type { ActionKind } from '../core/actions';
import { row, table } from '../core/tables';
import { type Player, type PlayerAction, playerData, type World } from '../core/World';
import { familyOf } from '../family/register';
import { isRole, suits } from './sets';
import { chaptersOfStage, counted } from './tally';

/**
 * This entry is never stored; it is built from the player's profile on each request.
 */
const ARRIVAL = 1;
const [END_OF_FIRST_CHAPTER, END_OF_STORY] = [10108, 10910];
const [MANY_FLOWERS, MANY_SUITS] = [1000, 10];

/** Values of the placeholders in a text, by name. */
type Values = Record<string, string>;

interface Entry {
  /** When the entry was added, in Unix seconds. */
  time: number;
  values: Values;
}

/**
 * The presence of an id means that the milestone is reached, so entries must not be added in
 * advance.
 */
const chronicle = playerData('chronicle', () => ({ entries: {} as Record<number, Entry> }));

/**
 * What `target` means depends on the action: a stage id for 'pass stage', an item id for 'gain', a
 * player's uid for 'give clover'.
 */
interface Milestone {
  actions: ActionKind[];
  /**
   * Without a condition, any target counts.
   */
  when?: (target: number, player: Player) => boolean;
  values?: (target: number, player: Player, world: World) => Values;
}

/**
 * Yields an empty text if the table has no such row.
 */
const named = (key: string, tableName: TableWith<'name'>) => (id: number) => ({
  [key]: row(tableName, id)?.name ?? '',
});
const family: Milestone['values'] = (_target, player, world) => ({
  familyname: familyOf(world, player)?.name ?? '',
});
const stage = (when?: Milestone['when']): Milestone => ({
  actions: ['pass stage'],
  when,
  values: named('stagename', 'stageBase'),
});

/**
 * The player action that adds each entry to the chronicle, by the entry's row in `collectChronicle`. Each entry is
 * added only once.
 */
const MILESTONES: Record<number, Milestone> = {
  2: {
    actions: ['give clover'],
    // The nickname is stored as it is now, so a later change of name does not alter the entry.
    values: (uid, _player, world) => ({ friendname: profile(world.player(uid)).nick }),
  },
  3: { actions: ['speed up for friend'] },
  4: { actions: ['join family', 'found family'], values: family },
  5: { actions: ['finish family order'], values: family },
  6: stage(),
  7: stage((id) => id === END_OF_FIRST_CHAPTER),
  8: stage((id) => chaptersOfStage(id) === CHAPTERS.CHRONICLES),
  9: stage((id) => chaptersOfStage(id) === CHAPTERS.TRIALS),
  10: stage((id) => id === END_OF_STORY),
  11: { actions: ['plant'], values: named('flowername', 'manageBuildingId') },
  12: { actions: ['finish order'] },
  13: { actions: ['open area'] },
  14: {
    actions: ['harvest'],
    when: isRareFlower,
    values: named('flowername', 'materialBag'),
  },
  15: { actions: ['harvest'], when: (_id, player) => counted(player, 'flowers') >= MANY_FLOWERS },
  16: { actions: ['gain'], when: isRole, values: named('rolename', 'characterId') },
  17: { actions: ['awaken role'], values: named('rolename', 'characterId') },
  18: { actions: ['exchange clothes'], values: named('clothname', 'itemCloth') },
  19: {
    actions: ['gain'],
    // The cheap test of the id comes first, because `suits.complete` goes through all suits.
    when: (id, player) => isClothing(id) && suits.complete(player).length >= MANY_SUITS,
  },
  20: {
    actions: ['claim badge'],
    values: (id) => ({ badgename: row('collectAchievement', id)?.achievementTitle ?? '' }),
  },
};

export function noteMilestones(world: World, { player, kind, target }: PlayerAction): void {
  for (const [id, { actions, when, values }] of Object.entries(MILESTONES)) {
    // Compares with false because a milestone without `when` gives undefined, which must pass.
    if (!actions.includes(kind) || id in chronicle(player).entries || when?.(target, player) === false)
      continue;
    chronicle(player).entries[Number(id)] = {
      time: world.clock.now,
      values: values?.(target, player, world) ?? {},
    };
  }
}

/**
 * Uses the server's local time zone. `getMonth` counts from 0, so December 25, 2019 has month 11
 * and becomes 2019年12月25日.
 */
export function dateInWords(seconds: number): string {
  const date = new Date(seconds * 1000);
  return `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日`;
}

/** Returns all entries, including those that are not achieved yet. */
export function chronicleOf(player: Player): pb.ChronicleInfo[] {
  const { nick, regtime } = profile(player);
  const arrival: Entry = { time: regtime, values: { playername: nick } };
  return [...table('collectChronicle').keys()].map(Number).map((id) => {
    // Rows not yet reached have no entry; they are sent with time 0 and data `{}`, and the
    // progress tile counts them as open.
    const entry: Entry | undefined = id === ARRIVAL ? arrival : chronicle(player).entries[id];
    const data = JSON.stringify(entry ? { time: dateInWords(entry.time), ...entry.values } : {});
    // Entries hold seconds, but the message carries milliseconds.
    return new pb.ChronicleInfo({ id, finishTime: (entry?.time ?? 0) * 1000, data });
  });
}
