import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import type { BattleStage } from '#clientCore/scene/battleStages';
import { ignoreLateTaps } from '#core/component/ignoreLateTaps';
import { getRoleUI, getSoundUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { DisplayUtil } from '#core/util/DisplayUtil';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { pb } from '#pb';
import type { ResultFailUI } from '#ui/battleResult/ResultFailUI';
import type { ResultSucUI } from '#ui/battleResult/ResultSucUI';
import { layers } from '../../map/layers';
import { OWN_TEAM } from '../BattleConstant';
import { ResultInfoPanel } from './ResultInfoPanel';

type Panel = ViewOf<typeof ResultSucUI> | ViewOf<typeof ResultFailUI>;

/** The common parts of the panels for a won and a lost battle: the backdrop, a teammate's comment, and the record. */
export class ResultParts {
  /** The dark area behind the panel. A tap on it closes the panel. */
  readonly black = DisplayUtil.createMask();
  private record?: ResultInfoPanel;

  constructor(
    private readonly panel: Panel,
    private readonly stage: BattleStage,
    private readonly damages: pb.DamageRec[],
  ) {}

  /** Opens the panel. It is shown only once, and disposed of when it closes. */
  open(sound: string, voice: string): void {
    const { panel, black } = this;
    // If the player skipped the battle during an anger skill, the background is still dark.
    layers.cover.hideBlack();
    for (const part of [black, LayerManager.createScreenShot()]) panel.addChildAt(part, 0);
    panel.onClick(black, panel.destroy);
    panel.onClick(panel.btnRecord, () => this.openRecord());
    this.showTeammate(voice);
    void DialogMgr.ins.open(panel, false);
    ignoreLateTaps(panel);
    SoundManager.instance.playSound(getSoundUrl(sound));
    panel.once(Events.CLOSE, this, this.dispose);
  }

  private openRecord(): void {
    this.record ??= new ResultInfoPanel(this.damages, this.stage.monsterLevel);
    DialogMgr.ins.openOver(this.panel, this.record);
  }

  private showTeammate(voice: string): void {
    const { imgRole, boxTalk, txtName, txtTalk } = this.panel;
    const lead = RoleManager.instance.getSelfInfo();
    const mates = this.damages.filter(({ team, roleid }) => team === OWN_TEAM && roleid !== lead.id);
    const id = mates.at(Math.floor(Math.random() * mates.length))?.roleid ?? lead.id;
    const characters = xls.get('characterId');
    const row = characters.get(id);
    // The player's own figure is shown in the prayer form that it fought in.
    imgRole.skin = getRoleUI(RoleManager.instance.getRoleById(id)?.skinId ?? id);
    imgRole.mirrored = Boolean(row?.showNpc);
    boxTalk.visible = Boolean(row) && id !== lead.id;
    if (!row) return;
    const lines = xls.get('characterVoice').getValues();
    txtName.text = (characters.get(row.mutexId) ?? row).name;
    txtTalk.text =
      lines.find(({ characterId, oggId }) => characterId === id && oggId === voice)?.voiceText ?? '';
  }

  private dispose(): void {
    this.record?.dispose();
    this.panel.dispose();
  }
}
