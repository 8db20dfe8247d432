/*
 * Shows the details of elf energy as a dialog whose code adds no more than closing.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { EnergyDetailPanelUI } from '#ui/elfEnergy/panel/EnergyDetailPanelUI';

export class ElfDetailPanel extends viewOf(EnergyDetailPanelUI) {
  override sideClose = true;

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }
}
