/*
 * Draws three orbs from the state in `BuildQueueManager` and opens the dialog that suits the orb
 * tapped. A once-a-second tick redraws all cells, so energy gained over time appears without any
 * event. A tap on a locked orb leads to `UnlockPanel`, a tap on a partly filled one to
 * `ChargeElfPanel`. When a dialog closes the view is redrawn at once, and a COMPLETE event from it
 * starts the awakening animation on the tapped cell.
 */
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/main/UIManager';
import { BuildQueueManager } from '#clientCore/produce/BuildQueueManager';
import { BROWN } from '#clientCore/produce/demands';
import type { SpriteBuildQueueInfo } from '#clientCore/produce/SpriteBuildQueueInfo';
import { onCleanup } from '#core/base/lifetime';
import { pendingSettled } from '#core/net/pendingWork';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { ORB_IDS } from '#rules/elfEnergy';
import { ElfEnergyModuleUI } from '#ui/elfEnergy/ElfEnergyModuleUI';
import type { ElfRenderUI } from '#ui/elfEnergy/ElfRenderUI';
import { ChargeElfPanel } from './ChargeElfPanel';
import { ElfDetailPanel } from './ElfDetailPanel';
import { UnlockPanel } from './UnlockPanel';

type OrbCell = ViewOf<typeof ElfRenderUI>;

const [RED, YELLOW, WHITE] = ['#ff0000', '#ffff00', '#ffffff'];
/** The y of the liquid in an empty ball, and how far it rises until the ball is full. */
const LIQUID = { empty: 128, rise: 170 };
/**
 * The offsets are added to the cell's own position, so one pair serves all three orbs.
 */
const AWAKENING = { path: 'unpack/elfEnergy/unlockElf.sk', x: 126, y: 100 };

/** The orbs of elf energy, which are awakened and refilled here. */
export class ElfEnergyModule extends viewOf(ElfEnergyModuleUI) {
  /**
   * The order matters: the cell at an index shows and controls the orb at the same index of
   * `ORB_IDS`.
   */
  private readonly cells = [this.elf_0, this.elf_1, this.elf_2];

  override init(): void {
    this.addPreLoad(xls.load('elfEnergy'));
    this.addPreLoad(BuildQueueManager.ready());
  }

  override addEventListeners(): void {
    UIManager.setMoneyIds([MoneyManager.LEAF_MONEY_ID, MoneyManager.SPIRIT_BEAN_MONEY_ID]);
    UIManager.showCoinBox(this);
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnDetail, () => DialogMgr.ins.openOver(this, new ElfDetailPanel()));
    for (const [index, cell] of this.cells.entries())
      this.onClick(cell.btn, () => this.onBtnClick(ORB_IDS[index], cell));
    this.everySecond(this.updateView);
  }

  private updateView(): void {
    for (const [index, cell] of this.cells.entries())
      showOrb(cell, BuildQueueManager.getInfoById(ORB_IDS[index]));
    this.txtNum.text = BuildQueueManager.allEnergy;
    this.txtTotal.text = `/${BuildQueueManager.allInfos.reduce((sum, { total }) => sum + total, 0)}`;
  }

  private async onBtnClick(id: number, cell: OrbCell): Promise<void> {
    // Until the reply to the last request, the orb looks empty or locked.
    await this.wait(pendingSettled());
    const orb = BuildQueueManager.getInfoById(id);
    // A null orb is still locked and passes this check, so it reaches the choice of `UnlockPanel`
    // below.
    if (orb?.isFull) return;
    const dialog = orb ? new ChargeElfPanel(id) : new UnlockPanel(id);
    dialog.once(Events.CLOSE, this, this.updateView);
    dialog.once(Events.COMPLETE, this, this.showUnlockAni, [cell]);
    DialogMgr.ins.openOver(this, dialog);
  }

  /** If the skeleton does not load, the animation ends at once, so the orb always shows again. */
  private showUnlockAni(cell: OrbCell): void {
    const bone = BoneMgr.ins.play(AWAKENING.path, 0, false, this);
    // Ties the skeleton to the cell, so that it is disposed of with this view even if the
    // animation has not ended.
    onCleanup(this, cell, () => bone.dispose());
    bone.pos(cell.x + AWAKENING.x, cell.y + AWAKENING.y);
    // The skeleton takes the cell's place. The redraw every second cannot bring the cell back too
    // early, because `showOrb` changes its children but not its own visibility.
    cell.visible = false;
    bone.once(Events.COMPLETE, this, () => {
      cell.visible = true;
      this.updateView();
    });
  }
}

/**
 * Null stands for a locked orb, which shows the fairy and the awaken button but no numbers.
 */
function showOrb(cell: OrbCell, orb: SpriteBuildQueueInfo | null): void {
  cell.imgFairy.visible = orb === null;
  cell.boxNum.visible = orb !== null;
  // With a null orb the optional chain gives undefined, so the button also shows on a locked orb.
  // It is hidden on a full one.
  cell.btn.visible = !orb?.isFull;
  cell.btn.fontSkin = orb ? 'elfEnergy/full.png' : 'elfEnergy/awake.png';
  if (!orb) return;
  const { num, total, isFull, restTimeToAdd } = orb;
  cell.txtNum.text = num;
  cell.txtNum.color = isFull ? BROWN : RED;
  cell.txtTotal.text = `/${total}`;
  cell.imgLight_0.visible = cell.imgLight_1.visible = isFull;
  // A smaller y is higher up. At 25 of 50 points the liquid stands at 128 - 85 = 43, and a full
  // ball puts it at -42.
  cell.imgProgress.y = LIQUID.empty - (LIQUID.rise * num) / total;
  cell.imgTime.visible = !isFull;
  // A full orb has no next gain to announce, so its countdown text is left alone.
  if (isFull) return;
  const wait = `${StringUtils.getDateStr(restTimeToAdd)}后`;
  const points = `${xls.get('global').getValues()[0].fairyPower.v1}点`;
  cell.txtTime.innerHTML = StringUtils.getColorText2([
    wait,
    YELLOW,
    '恢复',
    WHITE,
    points,
    YELLOW,
    '能量',
    WHITE,
  ]);
}
