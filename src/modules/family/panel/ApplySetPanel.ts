import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { countOnce } from '#core/component/busy';
import { followScroll } from '#core/component/followScroll';
import { viewOf } from '#core/view/viewOf';
import { ApplySetPanelUI } from '#ui/family/panel/ApplySetPanelUI';
import { FamilySCommand } from '../FamilySCommand';

const LEVELS = [1, 10, 20, 30, 40, 50];

/** The lowest level of applicants, and whether they are taken in without asking. */
export class ApplySetPanel extends viewOf(ApplySetPanelUI) {
  private stored = { minLvl: 1, accept: 0 };
  private readonly levels = this.bindList(this.list, {
    render: (cell, level: number, index) => {
      cell.num.text = level;
      cell.sel.visible = index === this.list.selectedIndex;
    },
  });

  constructor() {
    super();
    followScroll(this.list, this.imgTrack, this.imgBar);
    this.addPreLoad(FamilySCommand.ins.getApplySet().then((stored) => (this.stored = stored)));
  }

  override addEventListeners(): void {
    for (const button of [this.btnClose, this.btnCancel])
      this.onClick(button, () => DialogMgr.ins.close(this));
    this.onClick(this.btnCheckBox, this.turnTick);
    this.onClick(this.btnSure, this.onSure);
  }

  override initOver(): void {
    this.levels.array = LEVELS;
    this.list.selectedIndex = Math.max(
      0,
      LEVELS.findLastIndex((level) => level <= this.stored.minLvl),
    );
    this.list.scrollTo(this.list.selectedIndex);
    this.imgTick.visible = this.stored.accept === 1;
  }

  private turnTick(): void {
    this.imgTick.visible = !this.imgTick.visible;
    countOnce();
  }

  private async onSure(): Promise<void> {
    const minLvl = LEVELS[this.list.selectedIndex];
    const accept = this.imgTick.visible ? 1 : 0;
    if (minLvl === this.stored.minLvl && accept === this.stored.accept) return;
    await FamilySCommand.ins.setApplyCondition(minLvl, accept);
    this.stored = { minLvl, accept };
  }
}
