import * as xls from '#core/xls/xls';
import { BATTLE_KIND } from '#rules/scene';

export type BattleKind = (typeof BATTLE_KIND)[keyof typeof BATTLE_KIND];

/** Id of the stage whose background is used for all levels of the gold vault. */
export const VAULT_DISPLAY = 50101;

/** Data of a battle's stage. It has the same form for all kinds of battles, although they use different tables. */
export interface BattleStage {
  id: number;
  kind: BattleKind;
  background: string;
  waves: number;
  /** Number of rounds in each wave. */
  rounds: number;
  /** Level of all monsters, or 0 if each has its own level. */
  monsterLevel: number;
  canSkip: boolean;
}

const backgroundOf = ({ bgid }: { bgid: number }) => `res/battle/bg/${bgid}.png`;

/** Returns the data of a stage, or null if the kind of battle or the stage is unknown. */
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
