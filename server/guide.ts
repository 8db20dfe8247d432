import { update } from '#proto/fields';
import { GUIDED_HAIR, GUIDED_SUIT, HAIR_EXCHANGED, IDLE, lessonsOf, STAGED_PICK } from '#rules/guide';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { hasPassed } from './adventure';
import { hasPiece } from './clothes';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { openedAreas } from './gardens/areas';
import { home } from './gardens/homeData';
import { secondsUntilReady, speedUp } from './gardens/progress';
import { getsGuide, guide, isInGuide } from './guide/pupil';
import { tellOwner } from './home';
import { count, give, toItems } from './item';
import { isNextAreaEarned } from './mapExpand';

type Lesson = Row<'newPlayerGuide'>[];

const PICKING_GUIDE = 3;
const DRESSING_GUIDE = 11;
/** Largest number in the column `openLevel` that means a player level. Greater numbers are ids of stages. */
const HIGHEST_LEVEL = 999;

const lessons = (): Lesson[] => lessonsOf([...table('newPlayerGuide').values()]);

const lessonAt = (main: number, step: number) =>
  lessons().find((rows) => rows.some(({ mainID, stepID }) => mainID === main && stepID === step));

/** Whether the player can start a lesson: only once, and not below its level. */
function mayStart(player: Player, [{ ID, openLevel }]: Lesson): boolean {
  const isEarly = openLevel <= HIGHEST_LEVEL && openLevel > levelOf(player);
  return getsGuide(player) && !isEarly && !guide(player).finished.includes(ID);
}

/**
 * Makes all flowers in the player's garden ripe. Runs after the first lesson, when the player has time to pick them.
 */
function ripenFlowers(world: World, player: Player): void {
  const growing = home(player).items.filter(
    (item) => item.flower && secondsUntilReady(world, player, item) > 0,
  );
  for (const item of growing) speedUp(item, secondsUntilReady(world, player, item));
  tellOwner(world, player, growing);
}

/**
 * Gives the suit for the dressing lesson when the lesson starts. Players who do not get the lesson receive the suit at
 * the level where the lesson would start.
 */
function giveDressingSuit(world: World, player: Player): void {
  const { main, finished } = guide(player);
  const [{ ID, openLevel }] = lessonAt(DRESSING_GUIDE, 1)!;
  const isAhead = getsGuide(player) && main > 0 && levelOf(player) === openLevel && !finished.includes(ID);
  const isDue = main === DRESSING_GUIDE || (levelOf(player) >= openLevel && !isAhead);
  if (isDue && count(player, GUIDED_SUIT) === 0) give(world, player, [{ id: GUIDED_SUIT, cnt: 1 }]);
}

function goToStep(world: World, player: Player, main: number, step: number): void {
  const kept = guide(player);
  const [left] = lessonAt(kept.main, kept.step) ?? [];
  const isOver = left && left !== lessonAt(main, step)?.[0];
  if (isOver) kept.finished.push(left.ID);
  update(kept, { main, step });
  if (isOver && kept.finished.length === 1) ripenFlowers(world, player);
  giveDressingSuit(world, player);
}

/**
 * Ends the lesson if the player left the game at a step from which the lesson cannot continue. The client does not
 * report the end of such a lesson.
 */
function endUnresumableLesson(world: World, player: Player): void {
  const { main, step } = guide(player);
  const left = lessonAt(main, step)?.find(({ mainID, stepID }) => mainID === main && stepID === step);
  if (left?.skip.v1 === IDLE.mainID) goToStep(world, player, IDLE.mainID, IDLE.stepID);
}

/**
 * Whether the condition that starts a lesson is met: the player is at its level, has passed its stage, or can do the
 * first map expansion.
 */
function isDue(world: World, player: Player, [{ openLevel }]: Lesson): boolean {
  if (openLevel === HAIR_EXCHANGED) return mayExpandFirst(world, player);
  return openLevel > HIGHEST_LEVEL ? hasPassed(player, openLevel) : openLevel === levelOf(player);
}

/**
 * Whether to start the lesson on expanding the map. The player must have the hairstyle from the lesson on exchanging
 * petals, and must be able to open the first area but not have opened it yet.
 */
function mayExpandFirst(world: World, player: Player): boolean {
  const hasHair = GUIDED_HAIR.some((id) => hasPiece(player, id));
  return hasHair && openedAreas(player).length === 0 && isNextAreaEarned(world, player);
}

/** Returns the step at which the player continues, and the lessons that are due after that. */
function resume(
  world: World,
  player: Player,
): { guideMainStep: number; guideSubStep: number; nextLessons: number[] } {
  const { main, step } = guide(player);
  const current = lessonAt(main, step)?.[0].ID;
  const due = lessons().filter((lesson) => isDue(world, player, lesson) && mayStart(player, lesson));
  const next = due.map(([first]) => first).filter(({ ID }) => ID !== current);
  const begun = main === IDLE.mainID ? next.shift() : undefined;
  return {
    guideMainStep: begun?.mainID ?? main,
    guideSubStep: begun?.stepID ?? step,
    nextLessons: next.map(({ ID }) => ID),
  };
}

export default feature({
  handlers: {
    get_new_player_guide(world, player) {
      endUnresumableLesson(world, player);
      return { ...resume(world, player), isPupil: getsGuide(player) };
    },

    advance_new_player_guide(world, player, { guideMainStep: main, guideSubStep: step }) {
      const entered = lessonAt(main, step);
      if (main !== IDLE.mainID && !(entered && mayStart(player, entered)))
        throw new GameError(REFUSED.AS_TOLD, '这段引导现在不能进行哦');
      goToStep(world, player, main, step);
      return {};
    },

    /**
     * Gives the items that the player picks in the picking lesson, once. If the request is repeated after a lost reply,
     * returns no items.
     */
    new_player_guide_special_opt(world, player, { opt }) {
      if (opt !== STAGED_PICK.opt || !isInGuide(player, PICKING_GUIDE))
        throw new GameError(REFUSED.AS_TOLD, '这里没有可以采集的东西');
      if (guide(player).hasPicked) return { items: [] };
      guide(player).hasPicked = true;
      const items = give(world, player, toItems(row('mapObject', STAGED_PICK.posId)!.reward));
      world.emitAction(player, 'gather', STAGED_PICK.posId);
      return { items };
    },
  },
  start(world) {
    world.onPlayerAction(({ player, kind }) => {
      if (kind === 'level') giveDressingSuit(world, player);
    });
  },
});
