import type { BattleStage } from '#clientCore/scene/battleStages';
import { getBgmUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { BattleSCommand } from '../battle/BattleSCommand';
import { MapScene } from '../map/MapScene';
import { CopyBase } from './CopyBase';

/** Opens dungeons, and holds the current one. */
export class CopyManager {
  static readonly ins = new CopyManager();
  currCopy?: CopyBase;

  /** Opens a dungeon. The garden stays visible until the server has agreed and the battle's pictures have loaded. */
  async battleLayout(stage: BattleStage): Promise<void> {
    SoundManager.instance.prepareBgm(getBgmUrl('fight'));
    const layout = await BattleSCommand.ins.battleLayout(stage.kind, stage.id);
    await MapScene.preload(stage.background, layout.roleLists);
    this.currCopy = new CopyBase(stage, () => (this.currCopy = undefined));
    this.currCopy.enterCopy(layout);
  }
}
