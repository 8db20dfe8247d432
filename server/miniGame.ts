import { pb } from '#pb';
import { STAMINA } from '#rules/item';
import { CHOPPING_SECONDS, DROP_TIME, GAME_SOURCE, OUTCOME, POINTS_A_MOVE } from '#rules/miniGame';
import type { Row } from '#rules/tables';
import { bySex } from './account';
import { hasPassed, passStage, reachedStage } from './adventure';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { Registry } from './core/Registry';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { give, type Item, take, toItems } from './item';

const NO_GAME = 1327000;
const NOT_BEGUN = 1327001;

interface GameStages {
  /** Returns the stage's row, or throws if the player cannot play it now. The caller takes the stamina. */
  enter(world: World, player: Player, stageId: number): Pick<Row<'stageBase'>, 'miniGameId' | 'vim'>;
  /** Records the win. Returns whether the player gets the reward, which each stage gives only for the first win. */
  win(world: World, player: Player, stageId: number): boolean;
}

interface Verdict {
  outcome: number;
  rewards: Item[];
}

interface Round {
  type: number;
  stageId: number;
  miniGameId: number;
  beganMs: number;
  /** Result of the round. The client repeats `mini_game_over` if the reply was lost, and then gets the same result. */
  verdict?: Verdict;
}

const LOST: Verdict = { outcome: OUTCOME.LOST, rewards: [] };

const miniGame = playerData('miniGame', () => ({ round: null as Round | null }));

const sources = new Registry<number, GameStages>('source of games');

/** Registers how the stages of one feature are entered and won. Call it while the module loads. */
export function registerGameStages(source: number, stages: GameStages): void {
  sources.set(source, stages);
}

registerGameStages(GAME_SOURCE.ADVENTURE, {
  enter: (_world, player, stageId) => reachedStage(player, stageId),
  win(world, player, stageId) {
    if (hasPassed(player, stageId)) return false;
    passStage(world, player, stageId);
    return true;
  },
});

function rewardsOf(player: Player, game: Row<'miniGameBase'>, score: number): Item[] {
  const { v2: normal, v3: good } = game.rewardRequire;
  const tier = score >= good ? 'goodReward' : score >= normal ? 'normalReward' : 'poorReward';
  return toItems(bySex(player, game[tier], game[`${tier}Male`]));
}

/** Highest possible score. Depending on the game, it counts moves left, seconds left or cuts. */
function bestScore(miniGameId: number): number {
  const chain = row('gameLinkChapter', miniGameId);
  const cards = row('gameReveChapter', miniGameId);
  return chain
    ? chain.moveLimit * POINTS_A_MOVE
    : (cards?.timeLimit ?? (CHOPPING_SECONDS * 1000) / DROP_TIME);
}

function judge(world: World, player: Player, round: Round, score: number): Verdict {
  const game = row('miniGameBase', round.miniGameId)!;
  if (score > bestScore(round.miniGameId))
    throw new GameError(REFUSED.UNKNOWN, 'the score is higher than the game allows');
  if (score < game.miniGameFaile) return LOST;
  const isPaid = sources.get(round.type)!.win(world, player, round.stageId);
  const rewards = give(world, player, isPaid ? rewardsOf(player, game, score) : []);
  return { outcome: OUTCOME.WON, rewards };
}

function replyOf({ outcome, rewards }: Verdict) {
  return { outcome, rewardInfo: rewards.map(({ id, cnt }) => new pb.ItemInfo({ itemId: id, itemCnt: cnt })) };
}

export default feature({
  handlers: {
    mini_game_begin(world, player, { stageId, type }) {
      const stage = sources.get(type)?.enter(world, player, stageId);
      if (!stage || !row('miniGameBase', stage.miniGameId)) throw new GameError(NO_GAME);
      take(world, player, [{ id: STAMINA, cnt: stage.vim }]);
      miniGame(player).round = { type, stageId, miniGameId: stage.miniGameId, beganMs: world.clock.nowMs };
    },
    mini_game_over(world, player, { stageId, type, score }) {
      const { round } = miniGame(player);
      if (round?.stageId !== stageId || round.type !== type) throw new GameError(NOT_BEGUN);
      // The client reports score 0 if the player leaves early. In the easiest game, this would count as a win.
      const walkedOut = score === 0 && world.clock.nowMs - round.beganMs < CHOPPING_SECONDS * 1000;
      if (!walkedOut) round.verdict ??= judge(world, player, round, score);
      return replyOf(round.verdict ?? LOST);
    },
  },
});
