import { type ExploreMap, MOST_FINDS, NARRATED } from '#rules/adventureMission';
import { table } from '../core/tables';
import type { Item } from '../item';

export interface LogEntry {
  time: number;
  logId: number;
  roleId: number;
  monster: number;
  place: number;
  find?: Item;
}

const SCENE = { SETTING_OUT: 1, ON_THE_WAY: 2, ENCOUNTER: 3, FIND: 4, HOME: 5, HOME_EMPTY: 6 } as const;
/**
 * Number of log entries for events on the way, not counting found items. Each hour of the exploration adds one more.
 */
const FEWEST_INCIDENTS = 2;

interface Moment {
  scene: number;
  find?: Item;
}

const randomBelow = (count: number) => Math.floor(Math.random() * count);

/** Splits the first find, the fairy beans, into up to three log entries, if the log has room for them. */
function splitFirstFind([first, ...others]: readonly Item[]): Item[] {
  if (!first) return [];
  const count = Math.min(first.cnt, 3, MOST_FINDS - others.length);
  const heaps = Array.from({ length: count }, (_, index) => ({
    id: first.id,
    cnt: Math.floor((first.cnt + index) / count),
  }));
  return [...heaps, ...others];
}

function momentsOf(finds: readonly Item[], hours: number): Moment[] {
  const way: Moment[] = Array.from({ length: FEWEST_INCIDENTS + hours }, (_, index) => ({
    scene: index % 2 ? SCENE.ENCOUNTER : SCENE.ON_THE_WAY,
  }));
  for (const find of splitFirstFind(finds))
    way.splice(randomBelow(way.length + 1), 0, { scene: SCENE.FIND, find });
  return [{ scene: SCENE.SETTING_OUT }, ...way, { scene: finds.length > 0 ? SCENE.HOME : SCENE.HOME_EMPTY }];
}

/** Writes the whole log of an exploration when it starts. The finds in its entries add up to `finds`. */
export function writeLog(
  map: ExploreMap,
  roleIds: readonly number[],
  finds: readonly Item[],
  hours: number,
): LogEntry[] {
  const texts = [...table('teamLog').values()];
  const unused = new Set(texts);
  const moments = momentsOf(finds, hours);
  const last = moments.length - 1;
  return moments.map(({ scene, find }, index) => {
    const fitting = texts.filter(({ dialogueScene }) => dialogueScene === scene);
    const fresh = fitting.filter((text) => unused.has(text));
    const choice = fresh.length > 0 ? fresh : fitting;
    const text = choice[randomBelow(choice.length)];
    unused.delete(text);
    const oneOf = (mark: string, names: string[]) =>
      text.dialogueText.includes(mark) ? 1 + randomBelow(names.length) : 0;
    const step = index === 0 || index === last ? index : index - Math.random() / 2;
    return {
      time: Math.round((step * hours * 3600) / last),
      logId: text.dialogueId,
      roleId: text.dialogueType === NARRATED ? 0 : roleIds[randomBelow(roleIds.length)],
      monster: oneOf('#monster#', map.monsterLog),
      place: oneOf('#place#', map.placeLog),
      ...(find && { find }),
    };
  });
}
