import * as xls from '#core/xls/xls';
import { BATTLE_KIND } from '#rules/scene';

export type BattleKind = (typeof BATTLE_KIND)[keyof typeof BATTLE_KIND];

/** The stage whose background all levels of the gold vault have. */
export const VAULT_DISPLAY = 50101;

/** What a battle shows of its stage, whichever table that stands in. */
export interface BattleStage {
  id: number;
  kind: BattleKind;
  background: string;
  waves: number;
  /** Of each wave. */
  rounds: number;
  /** 0 where each monster has its own. */
  monsterLevel: number;
  canSkip: boolean;
}

const backgroundOf = ({ bgid }: { bgid: number }) => `res/battle/bg/${bgid}.png`;

/** Null for a kind or a stage that the tables do not know. */
export function battleStageOf(kind: BattleKind, id: number): BattleStage | null {
  if (!Object.values(BATTLE_KIND).includes(kind)) return null;
  if (kind === BATTLE_KIND.VAULT) return vaultStageOf(id);
  const row = kind === BATTLE_KIND.DATE ? xls.get('dateStage')?.get(id) : xls.get('stageBase').get(id);
  if (!row) return null;
  const waves = [row.wave1, row.wave2, row.wave3].filter((wave) => wave.length > 0).length;
  return {
    id,
    kind,
    background: backgroundOf(row),
    waves,
    rounds: row.showRound,
    monsterLevel: row.monsterLv ?? 0,
    canSkip: row.jump === 1,
  };
}

function vaultStageOf(id: number): BattleStage | null {
  const level = xls.get('goldStage')?.get(id);
  const display = xls.get('stageBase').get(VAULT_DISPLAY);
  if (!level || !display) return null;
  return {
    id,
    kind: BATTLE_KIND.VAULT,
    background: backgroundOf(display),
    waves: 1,
    rounds: level.roundNum,
    monsterLevel: level.bossLevel,
    canSkip: false,
  };
}
