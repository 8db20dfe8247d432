/*
 * Turns a log entry into one coloured line: the clock time, the speaker's name if there is a
 * speaker, and the sentence from the teamLog table with its marks filled in. The parts are
 * gathered in one flat list where each text is followed by its colour, so whatever is added must
 * come in such pairs.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { type ExploreMap, NARRATED } from '#rules/adventureMission';

const [BLACK, ORANGE, RED] = ['#000000', '#ff5a00', '#ff0000'];
const [PLACE_BLUE, MAP_BLUE] = ['#0202f0', '#0000ff'];

function clockOf(second: number): string {
  const moment = new Date(second * 1000);
  // Passes the seconds since local midnight: 14:05:09 becomes 50709.
  return StringUtils.getDateStr(moment.getHours() * 3600 + moment.getMinutes() * 60 + moment.getSeconds());
}

/** An entry of a team's log as rich text. */
export function logLine(entry: pb.explore_log, map: ExploreMap, startTime: number): string {
  const { time, logId, roleId, monster, place, awardInfo: find } = entry;
  const { dialogueText = '', dialogueType } = xls.get('teamLog').get(logId) ?? {};
  const speaker = RoleManager.instance.getRoleById(roleId);
  // Monsters and places are numbered from 1, so a number of 0 finds nothing and gives an empty
  // text.
  const marks = new Map<string, (string | number)[]>([
    ['monster', [map.monsterLog[monster - 1] ?? '', RED]],
    ['place', [map.placeLog[place - 1] ?? '', PLACE_BLUE]],
    ['map', [map.map, MAP_BLUE]],
    ['num', [find?.itemCnt ?? '', RED]],
    ['item', [find ? ItemsInfo.getItemName(find.itemId) : '', RED]],
  ]);
  const colour = dialogueType === NARRATED ? BLACK : ORANGE;
  // A sentence such as "A#num#B" splits into A, num and B. The piece num is replaced by the count
  // in red, while A and B keep the colour of the sentence.
  return StringUtils.getColorText2([
    ...[`[${clockOf(startTime + time)}]`, BLACK],
    ...(speaker ? [`${speaker.name}:`, ORANGE] : []),
    ...dialogueText.split('#').flatMap((piece) => marks.get(piece) ?? [piece, colour]),
  ]);
}
