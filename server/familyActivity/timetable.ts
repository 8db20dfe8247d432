import { MINUTE } from '#rules/day';
import { ACTIVITY, openingsOn, type Weekday } from '#rules/familyActivity';
import { type Pair, row, table } from '../core/tables';

export interface Round {
  startTime: number;
  endTime: number;
  /** Its number, from 1. */
  count: number;
}

/** What the table `family` says of the activities. Chances are per cent. */
interface Terms {
  pickTurns: number;
  /** The minutes of a round. */
  pickTime: number;
  /** What everybody on the map gets in a round, and after how many seconds again. */
  pickGain: Pair;
  pickGainTime: number;
  /** How many of each fruit one may pick in a round, and what each brings at its end. */
  primaryPick: number;
  advancedPick: number;
  specialPick: number;
  primaryAward: Pair;
  advancedAward: Pair;
  specialAward: Pair;
  pickProb: number;
  answerTurns: number;
  /** The questions of a quiz, the seconds for each, and the pause after it. */
  answerCount: number;
  answerTime: number;
  answerInterval: number;
  answerProb: number;
  /** What is found by those chances. */
  luckyFind: Pair;
}

const BETWEEN_TURNS = 27 * MINUTE;
const PICKING_ROUNDS = 3;
const PICKING_PAUSE = 2 * MINUTE;
const RAIDS = 2;
const RAID_TIME = 5 * MINUTE;

export const terms = () => row<Terms>('family', 1)!;

export const numbersBelow = (length: number) => Array.from({ length }, (_, index) => index);

export function quizRound(startTime: number, count = 1): Round {
  const { answerCount, answerTime, answerInterval } = terms();
  return { startTime, endTime: startTime + answerCount * (answerTime + answerInterval), count };
}

export function pickingRound(startTime: number, count = 1): Round {
  return { startTime, endTime: startTime + terms().pickTime * MINUTE, count };
}

/** A turn is one quiz, one raid, or three rounds of picking. */
function roundsFrom(kind: number, opening: number): Round[] {
  const { answerTurns, pickTurns, pickTime } = terms();
  const turns = (length: number) => numbersBelow(length).map((turn) => opening + turn * BETWEEN_TURNS);
  if (kind === ACTIVITY.QUIZ) return turns(answerTurns).map((start, turn) => quizRound(start, turn + 1));
  if (kind === ACTIVITY.RAID)
    return turns(RAIDS).map((startTime, turn) => ({
      startTime,
      endTime: startTime + RAID_TIME,
      count: turn + 1,
    }));
  const pitch = pickTime * MINUTE + PICKING_PAUSE;
  return turns(pickTurns).flatMap((start) =>
    numbersBelow(PICKING_ROUNDS).map((index) => pickingRound(start + index * pitch, index + 1)),
  );
}

/** The rounds of an activity on the day of that second. */
export function roundsOn(kind: number, second: number): Round[] {
  return openingsOn([...table<Weekday>('familyActivity').values()], second)
    .filter((opening) => opening.kind === kind)
    .flatMap(({ time }) => roundsFrom(kind, time));
}
