import { CHALLENGES, VAULT_CHAPTER } from '#rules/stage';
import { checkChapter, countWin, payRuns, raiseVaultLevel, vaultLevelOf } from '../adventure';
import { GameError, REFUSED } from '../core/GameError';
import { row } from '../core/tables';
import { playerData } from '../core/World';
import { toItems } from '../item';
import { happens } from './dice';
import { ENEMY } from './fighter';
import type { BattleKind } from './kinds';

/** Last round in which killing the rare monster gives its reward. */
const RARE_ROUNDS = 3;

const vault = playerData('vault', () => ({
  /**
   * Whether the rare monster appears. Drawn again only after a win, so that leaving and trying again changes nothing.
   */
  hasRare: null as boolean | null,
}));

const vaultRow = (level: number) => row('goldStage', level)!;

/** Rules for battles in the gold vault. The stage id is the vault's level. */
export const vaultBattles: BattleKind = {
  enter(world, player, level, dice) {
    if (level !== vaultLevelOf(player)) throw new GameError(REFUSED.NOT_THIS_STAGE);
    checkChapter(world, player, VAULT_CHAPTER);
    payRuns(world, player, 1, 0, CHALLENGES.VAULT);
    const { bossId, bossLevel, roundNum, specialMonsterId: rare } = vaultRow(level);
    const kept = vault(player);
    kept.hasRare ??= happens(dice, rare.v3);
    const monsters = kept.hasRare ? [rare, bossId] : [bossId];
    return {
      waves: [monsters],
      level: bossLevel,
      rounds: roundNum,
      isEndurance: true,
      canSkip: false,
      anima: 0,
    };
  },

  win(world, player, level, last) {
    countWin(world, player, CHALLENGES.VAULT);
    vault(player).hasRare = null;
    const { specialMonsterId: rare, successReward, clearReward, extraReward } = vaultRow(level);
    const isCleared = !last.stands(ENEMY);
    const hasCaughtRare = [...last.fallen].some(([{ id }, round]) => id === rare.v1 && round <= RARE_ROUNDS);
    if (isCleared) raiseVaultLevel(player);
    return toItems([isCleared ? clearReward : successReward, ...(hasCaughtRare ? [extraReward] : [])]);
  },
};
