import type { BattleStage } from '#clientCore/scene/battleStages';
import { getBgmUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { BattleSCommand } from '../battle/BattleSCommand';
import { MapScene } from '../map/MapScene';
import { CopyBase } from './CopyBase';

/** Opens dungeons, and knows the one that is being played. */
export class CopyManager {
  static readonly ins = new CopyManager();
  currCopy?: CopyBase;

  /** The garden stays until the server has agreed and the battle has something to show. */
  async battleLayout(stage: BattleStage): Promise<void> {
    SoundManager.instance.prepareBgm(getBgmUrl('fight'));
    const layout = await BattleSCommand.ins.battleLayout(stage.kind, stage.id);
    await MapScene.preload(stage.background, layout.roleLists);
    this.currCopy = new CopyBase(stage, () => (this.currCopy = undefined));
    this.currCopy.enterCopy(layout);
  }
}
