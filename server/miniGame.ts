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
  /** Refuses a stage that the player cannot play now, else tells its row. The clovers are taken by the caller. */
  enter(world: World, player: Player, stageId: number): Pick<Row<'stageBase'>, 'miniGameId' | 'vim'>;
  /** Notes the win, and tells whether it completed the stage: no other win is paid. */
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
  /** Kept for a report that comes again because its reply was lost. */
  verdict?: Verdict;
}

const LOST: Verdict = { outcome: OUTCOME.LOST, rewards: [] };

const miniGame = playerData('miniGame', () => ({ round: null as Round | null }));

const sources = new Registry<number, GameStages>('source of games');

/** A feature with game stages of its own says here how they are entered and won. */
export function offerGames(source: number, stages: GameStages): void {
  sources.set(source, stages);
}

offerGames(GAME_SOURCE.ADVENTURE, {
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

/** Moves that were left over, seconds that were left, or cuts: what the fastest hand could reach. */
function bestScore(miniGameId: number): number {
  const chain = row('gameLinkChapter', miniGameId);
  const cards = row('gameReveChapter', miniGameId);
  return chain
    ? chain.moveLimit * POINTS_A_MOVE
    : (cards?.timeLimit ?? (CHOPPING_SECONDS * 1000) / DROP_TIME);
}

function judge(world: World, player: Player, round: Round, score: number): Verdict {
  const game = row('miniGameBase', round.miniGameId)!;
  if (score > bestScore(round.miniGameId)) throw new GameError(REFUSED.UNKNOWN, 'nobody reaches that score');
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
      // Who walks out reports a 0, which the easiest game would let pass.
      const walkedOut = score === 0 && world.clock.nowMs - round.beganMs < CHOPPING_SECONDS * 1000;
      if (!walkedOut) round.verdict ??= judge(world, player, round, score);
      return replyOf(round.verdict ?? LOST);
    },
  },
});
