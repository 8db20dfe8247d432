import type { BattleKind } from '#clientCore/scene/battleStages';
import type { ModuleName } from '#core/base/moduleNames';
import { BATTLE_KIND } from '#rules/scene';

export interface NextScreen {
  moduleName: ModuleName;
  data?: number;
}

/** The differences between the kinds of dungeons. */
export interface CopyKind {
  /** The screen from which these battles start. It opens again after the battle. */
  openMod: NextScreen;
  /** Whether the guide and the chapters are told when a battle ends. */
  isAdventure: boolean;
  /** Whether a story may follow a won battle. */
  hasStories: boolean;
  /** Milliseconds from the end of a won battle until the result shows. */
  waitWon: number;
  /** Milliseconds from the end of a lost battle until the result shows. */
  waitLost: number;
}

const STAGE = { isAdventure: true, hasStories: true, waitWon: 0, waitLost: 1000 };
const TRIALS = { moduleName: 'adventureAct.AdventureActModule' } as const;

export const COPY_KINDS: Record<BattleKind, CopyKind> = {
  [BATTLE_KIND.STORY]: { ...STAGE, openMod: { moduleName: 'adventure.AdventureModule', data: 0 } },
  [BATTLE_KIND.CHRONICLE]: { ...STAGE, openMod: { moduleName: 'adventure.AdventureModule', data: 2 } },
  [BATTLE_KIND.TRIAL]: { ...STAGE, openMod: TRIALS },
  [BATTLE_KIND.VAULT]: { ...STAGE, openMod: TRIALS, hasStories: false, waitLost: 0 },
  [BATTLE_KIND.DATE]: {
    openMod: { moduleName: 'roleChain2.RoleChainModule', data: 0 },
    isAdventure: false,
    hasStories: false,
    waitWon: 300,
    waitLost: 300,
  },
};
