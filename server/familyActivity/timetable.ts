import { MINUTE } from '#rules/day';
import { ACTIVITY, openingsOn } from '#rules/familyActivity';
import { row, table } from '../core/tables';

export interface Round {
  startTime: number;
  endTime: number;
  /** Number of the round. The first is 1. */
  count: number;
}

const BETWEEN_TURNS = 27 * MINUTE;
const PICKING_ROUNDS = 3;
const PICKING_PAUSE = 2 * MINUTE;
const RAIDS = 2;
const RAID_TIME = 5 * MINUTE;

export const familySettings = () => row('family', 1)!;

export const range = (length: number) => Array.from({ length }, (_, index) => index);

export function quizRound(startTime: number, count = 1): Round {
  const { answerCount, answerTime, answerInterval } = familySettings();
  return { startTime, endTime: startTime + answerCount * (answerTime + answerInterval), count };
}

export function pickingRound(startTime: number, count = 1): Round {
  return { startTime, endTime: startTime + familySettings().pickTime * MINUTE, count };
}

/**
 * Returns the rounds after an opening time. An activity has several turns: each is one quiz, one raid or three rounds
 * of picking.
 */
function roundsFrom(kind: number, opening: number): Round[] {
  const { answerTurns, pickTurns, pickTime } = familySettings();
  const turns = (length: number) => range(length).map((turn) => opening + turn * BETWEEN_TURNS);
  if (kind === ACTIVITY.QUIZ) return turns(answerTurns).map((start, turn) => quizRound(start, turn + 1));
  if (kind === ACTIVITY.RAID)
    return turns(RAIDS).map((startTime, turn) => ({
      startTime,
      endTime: startTime + RAID_TIME,
      count: turn + 1,
    }));
  const pitch = pickTime * MINUTE + PICKING_PAUSE;
  return turns(pickTurns).flatMap((start) =>
    range(PICKING_ROUNDS).map((index) => pickingRound(start + index * pitch, index + 1)),
  );
}

/** Returns the rounds of an activity on the day that contains `second`. */
export function roundsOn(kind: number, second: number): Round[] {
  return openingsOn([...table('familyActivity').values()], second)
    .filter((opening) => opening.kind === kind)
    .flatMap(({ time }) => roundsFrom(kind, time));
}
