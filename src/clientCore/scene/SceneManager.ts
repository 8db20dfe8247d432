import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { RoleManager } from '#clientCore/data/RoleManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { withSpinner } from '#clientCore/frame/withSpinner';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { allowUnhandled } from '#core/net/rejections';
import { LoadScript } from '#core/res/LoadScript';
import { getXlsJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { BATTLE_KIND } from '#rules/scene';
import { type BattleKind, type BattleStage, battleStageOf } from './battleStages';

const TABLES = ['SkillBase', 'BuffBase', 'monsterBase', 'characterVoice', 'stageBase', 'goldStage'] as const;
const ATLASES = ['atlas/font.atlas', 'atlas/fight.atlas', 'atlas/battleResult.atlas'];
const FILES = [...TABLES.map(getXlsJsonPath), ...ATLASES];

const NOT_LOADED = { id: 0, desc: '战斗资源加载失败，请再试一次' };
allowUnhandled(NOT_LOADED);

/** Functions that the battle script exports. */
interface BattleScript {
  battleLayout(stage: BattleStage): Promise<void>;
  /** Opens the screen from which the player starts battles of this kind. */
  openStart(kind: BattleKind): void;
}

/** Starts battles. Their code is loaded when the first one starts. */
export class SceneManager {
  static readonly ins = new SceneManager();
  private loading?: Promise<BattleScript>;
  private isEntering = false;

  /** Loads everything that battles need, once. If that fails, the next call tries again. */
  async register(): Promise<void> {
    await this.script();
  }

  /**
   * Closes all screens and starts a battle, after the story if one is given. Does nothing while another battle is
   * starting or running. If the server refuses the battle, opens the screen from which the player starts such battles.
   */
  async enter(kind: BattleKind, stageId: number, story?: number): Promise<void> {
    await this.begin(kind, stageId, async () => {
      ModuleManager.cancelOpening();
      ModuleManager.closeAllOpenModule();
      if (story === undefined) return;
      await new Promise((over) => AnimateMovieManager.showAnimateMovie(String(story), this, over));
      ModuleManager.closeAllOpenModule();
    });
  }

  /** Starts a battle like `enter`, but does not close the open screens. The caller must do that. */
  battleLayout(kind: BattleKind, stageId: number): Promise<void> {
    return this.begin(kind, stageId);
  }

  private async begin(kind: BattleKind, stageId: number, prepare?: () => Promise<void>): Promise<void> {
    if (this.isEntering || GlobalConfig.battleCopy) return;
    this.isEntering = true;
    try {
      const dates = kind === BATTLE_KIND.DATE && xls.load('dateStage');
      const [script] = await withSpinner(Promise.all([this.script(), dates]));
      const stage = battleStageOf(kind, stageId);
      if (!stage) {
        alert.showFWords('这个关卡还没有开放');
        return;
      }
      await prepare?.();
      await withSpinner(script.battleLayout(stage)).catch((refusal) => {
        script.openStart(kind);
        throw refusal;
      });
    } finally {
      this.isEntering = false;
    }
  }

  private script(): Promise<BattleScript> {
    this.loading ??= this.load().catch((reason) => {
      console.warn('the battle did not load', reason);
      this.loading = undefined;
      alert.showFWords(NOT_LOADED.desc);
      throw NOT_LOADED;
    });
    return this.loading;
  }

  private async load(): Promise<BattleScript> {
    const [script] = await Promise.all([
      LoadScript('scene'),
      res.load(FILES),
      RoleManager.instance.initXml(),
    ]);
    const missing = FILES.filter((path) => !res.get(path));
    if (missing.length > 0) throw new Error(`${missing} could not be loaded`);
    return script as unknown as BattleScript;
  }
}
