import { pb } from '#pb';
import {
  ACTIVITY,
  ANNOUNCED,
  JOIN_WINDOW,
  QUIZ_RESULT,
  QUIZ_SEAT,
  SIDE,
  sideOf,
} from '#rules/familyActivity';
import { happens } from '#rules/random';
import { profile, userBase } from './account';
import { feature } from './core/feature';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { type Family, familyOf, membersOf, requireFamily } from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import { Activity, type ScheduledStep, type Session } from './familyActivity/Activity';
import { announce, giveByChance, giveByGardenLevel, NOTICE } from './familyActivity/rewards';
import { familySettings, type Round, range } from './familyActivity/timetable';
import { type Item, toItems } from './item';

interface Quiz extends Session {
  /** Ids in `familyAnswer`, in the order in which they are asked. */
  questions: number[];
  /** The answer of each player who is still in the quiz, by player id; 0 before the first answer. */
  field: Record<number, number>;
  /** Ids of all players who have opened the quiz screen, including those who only watch. */
  audience: number[];
  /** Number of questions whose answers have been checked. Everybody in `field` has answered these right. */
  checked: number;
}

const MOST_SIMULATED = 6;
/** Interval in seconds at which simulated players join the quiz. */
const JOINING_PACE = 45;
/** Chance in per cent that a simulated player answers right. */
const RIGHT_ANSWERS = 86;
/**
 * When simulated players answer, in seconds after the question. Half of them answer at the first time, the others at
 * the second.
 */
const ANSWER_DELAYS = [4, 8];

const secondsPerQuestion = () => familySettings().answerTime + familySettings().answerInterval;
const opensAt = ({ startTime }: Round, index: number) => startTime + index * secondsPerQuestion();
const closesAt = (round: Round, index: number) => opensAt(round, index) + familySettings().answerTime;
const rightSideOf = ({ questions }: Quiz, index: number): number =>
  row('familyAnswer', questions[index])!.rightAnswer;

const playersIn = (world: World, { field }: Quiz) =>
  Object.keys(field).map((uid) => world.player(Number(uid)));

const toUserAnswer = (world: World, { field }: Quiz, player: Player) =>
  new pb.UserAnswer({ user: userBase(world, player), answer: field[player.uid] });

export const playerCount = (quiz?: Quiz) => Object.keys(quiz?.field ?? {}).length;

function tellAudience(world: World, { audience }: Quiz, message: object): void {
  world.pushTo(audience, message);
}

function setAnswer(world: World, quiz: Quiz, player: Player, answer: number): void {
  quiz.field[player.uid] = answer;
  tellAudience(world, quiz, new pb.sc_notify_choose_answer({ uAnswer: toUserAnswer(world, quiz, player) }));
}

/**
 * Removes a player from the quiz. Only a player whose connection is lost gets the reward for the answers until then.
 */
function quit(world: World, player: Player, isLost = false): void {
  const family = familyOf(world, player);
  const quiz = family && quizzes.running(world, family);
  if (!quiz) return;
  quiz.audience = quiz.audience.filter((uid) => uid !== player.uid);
  if (!(player.uid in quiz.field)) return;
  if (isLost && quiz.checked > 0) payFor(world, family, player, quiz.checked);
  delete quiz.field[player.uid];
  tellAudience(world, quiz, new pb.sc_notify_quit_family_answer({ uid: player.uid }));
}

// ---- simulated players

function addSimulatedPlayers(world: World, family: Family, quiz: Quiz): void {
  const waited = world.clock.now - (quiz.round.startTime - JOIN_WINDOW);
  const due = waited < 0 ? 0 : Math.min(MOST_SIMULATED, 1 + Math.floor(waited / JOINING_PACE));
  for (const member of membersOf(world, family).filter(isSimulated).slice(0, due))
    if (!(member.uid in quiz.field)) setAnswer(world, quiz, member, member.uid % 2 ? SIDE.LEFT : SIDE.RIGHT);
}

function answerForSimulated(world: World, quiz: Quiz, index: number, half: number): void {
  const right = rightSideOf(quiz, index);
  const wrong = right === SIDE.LEFT ? SIDE.RIGHT : SIDE.LEFT;
  for (const member of playersIn(world, quiz).filter(isSimulated))
    if (member.uid % ANSWER_DELAYS.length === half)
      setAnswer(world, quiz, member, happens(RIGHT_ANSWERS) ? right : wrong);
}

// ---- questions

function prepare(world: World, family: Family, session: Session): Quiz {
  const left = [...table('familyAnswer').keys()].map(Number);
  const draw = () => left.splice(Math.floor(Math.random() * left.length), 1)[0];
  const quiz = {
    ...session,
    questions: range(familySettings().answerCount).map(draw),
    field: {},
    audience: [],
    checked: 0,
  };
  addSimulatedPlayers(world, family, quiz);
  return quiz;
}

function ask(world: World, quiz: Quiz, index: number): void {
  const question = { questionId: quiz.questions[index], endTime: closesAt(quiz.round, index) };
  tellAudience(world, quiz, new pb.sc_notify_family_answer_begin(question));
}

function payFor(world: World, family: Family, player: Player, answers: number): Item[] {
  return giveByGardenLevel(world, family, player, toItems(row('familyAnswerAward', answers)!.reward));
}

/**
 * Checks the answers to a question. Players who are wrong are out. Each player gets one reward for all right answers,
 * when out or after the last question.
 */
function endQuestion(world: World, family: Family, quiz: Quiz, index: number): void {
  const isLast = index === quiz.questions.length - 1;
  quiz.checked = index + 1;
  const outcomes = new Map<number, { result: number; items: Item[] }>();
  for (const player of playersIn(world, quiz)) {
    if (sideOf(quiz.field[player.uid]) === rightSideOf(quiz, index)) {
      outcomes.set(player.uid, {
        result: QUIZ_RESULT.STAYS,
        items: isLast ? payFor(world, family, player, index + 1) : [],
      });
      if (isLast) announce(world, family, NOTICE.ALL_RIGHT, profile(player).nick);
    } else {
      delete quiz.field[player.uid];
      const found = giveByChance(world, family, player, familySettings().answerProb, NOTICE.QUIZ_FIND);
      outcomes.set(player.uid, {
        result: QUIZ_RESULT.OUT,
        items: [...payFor(world, family, player, index), ...found],
      });
    }
  }
  const isOver = isLast || playerCount(quiz) === 0;
  const sequel = { isNext: Number(isOver), nextTime: opensAt(quiz.round, index + 1) };
  for (const uid of quiz.audience) {
    const { result = QUIZ_RESULT.WATCHED, items = [] } = outcomes.get(uid) ?? {};
    const rewardInfo = items.map((item) => new pb.Item(item));
    world.push(uid, new pb.sc_notify_family_answer_result({ ...sequel, result, rewardInfo }));
  }
  if (isOver) quizzes.finish(world, family, quiz);
}

function steps(round: Round): ScheduledStep<Quiz>[] {
  const arrivals = range(MOST_SIMULATED).map(
    (index): ScheduledStep<Quiz> => [
      round.startTime - JOIN_WINDOW + index * JOINING_PACE,
      addSimulatedPlayers,
    ],
  );
  const question = (index: number): ScheduledStep<Quiz>[] => [
    [opensAt(round, index), (world, _family, quiz) => ask(world, quiz, index)],
    ...ANSWER_DELAYS.map(
      (seconds, half): ScheduledStep<Quiz> => [
        opensAt(round, index) + seconds,
        (world, _family, quiz) => answerForSimulated(world, quiz, index, half),
      ],
    ),
    [closesAt(round, index), (world, family, quiz) => endQuestion(world, family, quiz, index)],
  ];
  return [...arrivals, ...range(familySettings().answerCount).flatMap(question)];
}

export const quizzes: Activity<Quiz> = new Activity(ACTIVITY.QUIZ, 'familyQuizzes', {
  secondsAhead: ANNOUNCED,
  prepare,
  steps,
});

/** Returns the number of the current or next question, and its id and end time if it is open. */
function questionAt({ round, questions }: Quiz, now: number) {
  const index = questions.filter((_id, each) => closesAt(round, each) <= now).length;
  const isOpen = index < questions.length && now >= opensAt(round, index);
  return {
    questionCnt: index + 1,
    ...(isOpen && { questionId: questions[index], endTime: closesAt(round, index) }),
  };
}

/** The family quiz. Players answer by standing on the left or the right side, and are out after a wrong answer. */
export default feature({
  handlers: {
    join_family_answer_activity(world, player) {
      const quiz = quizzes.openIfDue(world, requireFamily(world, player));
      if (!quiz) return { flag: QUIZ_SEAT.OVER };
      const wait = quiz.round.startTime - world.clock.now;
      const mayPlay = wait > 0 && wait <= JOIN_WINDOW;
      if (mayPlay && !(player.uid in quiz.field)) setAnswer(world, quiz, player, 0);
      if (!quiz.audience.includes(player.uid)) quiz.audience.push(player.uid);
      return {
        flag: mayPlay ? QUIZ_SEAT.PLAYING : QUIZ_SEAT.WATCHING,
        ...questionAt(quiz, world.clock.now),
        uAnswer: playersIn(world, quiz).map((each) => toUserAnswer(world, quiz, each)),
      };
    },
    choose_family_answer(world, player, { answer }) {
      const quiz = quizzes.running(world, requireFamily(world, player));
      if (!quiz || !(player.uid in quiz.field) || answer !== sideOf(answer)) return { fail: 1 };
      setAnswer(world, quiz, player, answer);
      return {};
    },
    quit_family_answer_activity(world, player) {
      quit(world, player);
      return {};
    },
    get_family_answer_activity_info: (world, player) => ({
      people: playerCount(quizzes.openIfDue(world, requireFamily(world, player))),
    }),
  },
  start(world) {
    quizzes.start(world);
    world.onLeft((player) => quit(world, player, true));
    world.onPlayerAction(({ player, kind }) => {
      if (kind === 'leave family') quit(world, player);
    });
  },
});
